/*
 * Hands a press of the button to its subscribers; the press itself orders nothing, and the button
 * changes only when MarkAsDone is called.
 */
namespace Mirelglow;

/// <summary>Orders in a building what a quest asks for.</summary>
public sealed class QuestHelperButton : Component
{
    public delegate void ClickHandler(QuestHelperButton button, BuildingProgress building, QuestProgress quest,
        QuestCondition condition, QuestConditionProgress? progress);

    sealed class Events
    {
        public ClickHandler? Click;
    }

    public LabelWidget? uiLabel;

    /// <summary>Every condition hears of every button.</summary>
    public static event ClickHandler OnClickHelperButton
    {
        add => Host.Current.State<Events>().Click += value;
        remove => Host.Current.State<Events>().Click -= value;
    }

    /// <summary>
    /// Condition and progress go along so that a listener can tell its own press from others;
    /// without listeners nothing happens.
    /// </summary>
    public static void OnClick(QuestHelperButton button, BuildingProgress building, QuestProgress quest,
        QuestCondition condition, QuestConditionProgress? progress) =>
        Host.Current.State<Events>().Click?.Invoke(button, building, quest, condition, progress);

    /// <summary>The order was taken.</summary>
    public void MarkAsDone()
    {
        uiLabel?.Text = CitybuilderInterface.GetText("QuestConditionDone");
        // The label stays, to show the text set above.
        if (Get<SpriteWidget>() is { } sprite) sprite.Enabled = false;
    }
}

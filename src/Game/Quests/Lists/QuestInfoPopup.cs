/*
 * Shows a list of quest titles beside the description, conditions and rewards of the chosen one.
 * ShowQuests rebuilds the list and chooses a quest; a press on a title goes through SetQuestType
 * to OpenQuestDescription, which rebuilds the description panel and may start the quest. The rows
 * are kept by quest type, so that the choice can be coloured and a missing title noticed. Each
 * rebuild queues FixLayout to lay out the tables a frame later.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>The titles of the running quests, and what the chosen one asks for and brings.</summary>
public sealed class QuestInfoPopup : ContainerPopup<QuestInfoPopup>
{
    public required Table questList, questDescPanel;
    public required ScrollView scrollView, scrollViewDesc;

    /// <summary>What the quest brings, and the heading of that.</summary>
    public required LabelWidget rewards, rewardLabel;
    public SceneObject? noQuestsObject;
    public Color selectedButtonColor = Color.White;

    [NotStored] public EQuestType questType;

    /// <summary>
    /// Null until titles are first listed, which tells OnSceneStart that no opener has done so yet.
    /// </summary>
    Dictionary<EQuestType, SceneObject>? buttons;
    Color normalColor, hoverColor;
    CampaignMapEngine? CampaignMap;
    ScrollTo? ScrollScript;

    protected override void ManualAwake()
    {
        CampaignMap = CampaignMapEngine.instance;
        if (CampaignMap != null) ScrollScript = ScrollTo.GetInstance();
    }

    // An opener that has listed the quests keeps its choice.
    protected override void OnSceneStart()
    {
        if (buttons == null) ShowQuests(EQuestType.None);
    }

    public void ShowPopup(EQuestType quest)
    {
        // Lists the running quests and opens the first for a moment; the next call replaces that
        // description with the wanted one.
        ShowQuests(EQuestType.None);
        SetQuestType(quest);
    }

    /// <param name="selected">None chooses the first. One that does not run is only listed.</param>
    public void ShowQuests(EQuestType selected)
    {
        buttons = [];
        QuestLines.Clear(questList.Owner);
        var running = QuestLines.Listed().ConvertAll(static quest => quest.Config.questType);
        noQuestsObject?.Active = running.Count == 0;
        running.ForEach(ShowQuestTitle);
        if (selected == EQuestType.None) selected = running.FirstOrDefault();
        // A quest that does not run gets a title but is not opened, because opening could start
        // it. That is left to a press on its title.
        if (running.Contains(selected)) SetQuestType(selected);
        else if (selected != EQuestType.None) ShowQuestTitle(selected);
        StartRoutine(FixLayout(fixBoth: true));
    }

    public void ShowQuestTitle(EQuestType type)
    {
        // Without a row nothing is recorded, and GetButton goes on returning null for this quest.
        if (AddHeaderWithKey(QuestLines.TitleKey(type), QuestInfoKind.QuestInfoHeader, questList.Owner, completed: false) is not { } row)
            return;
        (buttons ??= [])[type] = row;
        if (row.Get<Button>() is not { } button) return;
        // Read while the row is new, before SelectButton can recolour it. SelectButton gives these
        // two colours back to the rows that are not chosen.
        normalColor = button.DefaultColor;
        hoverColor = button.HoverColor;
        button.OnClick.Set(() => SetQuestType(type));
    }

    public SceneObject? GetButton(EQuestType type) => buttons?.GetValueOrDefault(type);

    public void SetQuestType(EQuestType type)
    {
        questType = type;
        if (type != EQuestType.None) OpenQuestDescription(type);
        // Wired at each choice, since the handler captures the type: closing on the campaign map
        // first hands the quest chosen last to the scroll script, if that is still alive.
        if (CampaignMap != null) CloseButton?.OnClick.Set(() =>
        {
            ScrollScript.Alive()?.CheckQuest(type);
            Close();
        });
    }

    /// <summary>A quest that has not started yet starts here, if it may.</summary>
    public void OpenQuestDescription(EQuestType type)
    {
        // The panel, the reward text and the reward heading are emptied before any early return,
        // so nothing of the previous quest stays behind.
        QuestLines.Clear(questDescPanel.Owner);
        rewards.Text = "";
        rewardLabel.Owner.Active = false;
        var quests = The.questManager;
        // A quest that has its results and is not running again shows an empty panel, and is not
        // started a second time.
        if (quests.IsResultedQuest(type) && !quests.IsCurrentQuest(type)) return;
        if (quests.GetQuestConfig(type) is not { } config)
        {
            Logger.d(LogPrefixKind.CityBuilder, "No quest config " + EnumText.Name(type));
            return;
        }
        noQuestsObject?.Active = false;
        // Asked before ShowQuestTitle below can add the row. If the title is already there, the
        // list is not laid out again and keeps its scroll position.
        StartRoutine(FixLayout(fixBoth: GetButton(type) == null));
        if (!quests.IsCurrentQuest(type) && !quests.IsAllowedToStart(type))
        {
            AddHeaderWithKey(QuestLines.TitleKey(type), QuestInfoKind.QuestInfoHeader, questDescPanel.Owner, completed: false);
            AddWords(QuestLines.DescriptionKey(type));
            AddWords("QuestNotAllowedToStart");
        }
        else if ((quests.GetQuestProgress(type) ?? quests.StartQuest(type)) is { } progress)
        {
            // A quest started just now was not listed yet. Its title must exist before
            // SelectButton runs, or there would be no row to colour.
            if (GetButton(type) == null) ShowQuestTitle(type);
            ShowQuest(config, progress);
        }
        SelectButton(type);
    }

    void AddWords([TextKey] string key) => AddLineWithKey(key, Vector3.One, QuestInfoKind.QuestInfo, questDescPanel.Owner);

    public void ShowQuest(QuestConfig config, QuestProgress? progress)
    {
        AddWords(QuestLines.DescriptionKey(config.questType));
        foreach (var (_, line) in QuestLines.Conditions(config, progress)) AddLine(line, questDescPanel.Owner);
        var lines = QuestLines.Rewards(config);
        // The reward lines are made only for their text, which is joined into one label; the lines
        // themselves are destroyed below. Rewards A and B give "  A    B  ". The text is appended,
        // so it relies on OpenQuestDescription having emptied the label.
        rewards.Text += string.Concat(lines.Select(static line => $"  {line.Get<QuestInfoCondition>()?.uiLabel.Text}  "));
        rewardLabel.Text = CitybuilderInterface.GetText("QuestRewards");
        rewardLabel.Owner.Active = lines.Count > 0;
        lines.ForEach(static line => Destroy(line));
    }

    public void SelectButton(EQuestType type)
    {
        // A type without a row puts all rows back to the normal colours.
        foreach (var (quest, row) in buttons ?? [])
        {
            if (row.Get<Button>() is not { } button) continue;
            (button.DefaultColor, button.HoverColor) =
                quest == type ? (selectedButtonColor, selectedButtonColor) : (normalColor, hoverColor);
            button.SetState(ButtonState.Normal, instantly: true);
        }
    }

    // The lines know their heights one frame later.
    IEnumerator FixLayout(bool fixBoth)
    {
        yield return null;
        if (fixBoth)
        {
            questList.Reposition();
            scrollView.ResetPosition();
        }
        questDescPanel.Reposition();
        scrollViewDesc.ResetPosition();
    }
}

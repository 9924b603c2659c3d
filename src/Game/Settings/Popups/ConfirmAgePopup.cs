/*
 * Asks for an age through ready-made ranges or a typed number, and passes it to the
 * advertisements. Both ways end in SetAge, which also stores that the question was answered, so
 * PopupExists is false from then on.
 */
using System.Globalization;

namespace Mirelglow;

/// <summary>Asks once for the player's age, which advertisements need. Only in games whose configuration says so.</summary>
public sealed class ConfirmAgePopup : IngamePopup
{
    public List<ConfirmAgeRangeButton> rangeButtons = [];
    /// <summary>What the keypad has typed.</summary>
    public LabelWidget? pickedAge;
    public Button? submitAgeButton;

    public static bool PopupExists() =>
        The.config.HasFlag(Flag.AgeConfirm) && Prefs.GetInt(PrefsKind.AgeConfirmed, 0) != 1 && PopupManager.PopupExists<ConfirmAgePopup>();

    public static void ShowPopup(Action? onClose)
    {
        if (!PopupExists() || PrefabLibrary.GetPreloadedPopup<ConfirmAgePopup>() is not { } popup)
        {
            // Nobody is asked, so the caller's action runs at once and the flow behind it goes on.
            onClose?.Invoke();
            return;
        }
        popup.onClose = onClose;
        popup.Init();
        popup.StartAnimation();
    }

    void Init()
    {
        foreach (var range in rangeButtons)
        {
            range.ShowRange();
            // A range stands for its lower end: 13 to 17 gives 13, and one open below gives 0.
            range.Get<Button>()?.OnClick.Set(() => SetAge(range.from));
        }
        submitAgeButton?.OnClick.Set(Submit);
    }

    void Submit()
    {
        // Empty or missing text fails to parse and, like 0, leaves the popup open.
        if (int.TryParse(pickedAge?.Text, CultureInfo.InvariantCulture, out int age) && age > 0) SetAge(age);
        else Log.Warning($"Wrong age provided: {age} - {pickedAge?.Text}");
    }

    public void SetAge(int age)
    {
        Log.Info("Setting age:" + age);
        EngineAdManager.SetAge(age);
        Prefs.SetInt(PrefsKind.AgeConfirmed, 1);
        Prefs.Save();
        Close();
    }
}

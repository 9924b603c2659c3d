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
            range.Get<Button>()?.OnClick.Set(() => SetAge(range.from));
        }
        submitAgeButton?.OnClick.Set(Submit);
    }

    void Submit()
    {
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

/// <summary>A span of years to pick.</summary>
public sealed class ConfirmAgeRangeButton : Component
{
    public required LabelWidget label;
    /// <summary>0 leaves that end open.</summary>
    public int from, to;

    public void ShowRange() =>
        label.Text = from == 0 ? Localization.Format("confirmAgeUnder", to)
            : to == 0 ? Localization.Format("confirmAgeOver", from) : $"{from} - {to}";
}

/// <summary>A key of the age's keypad.</summary>
public sealed class ConfirmAgeModifyInputButton : Component, IClickListener
{
    const int Oldest = 99;

    /// <summary>The age, which it changes.</summary>
    public required LabelWidget label;
    /// <summary>Takes the last digit back. Every other key types what stands on it.</summary>
    public bool isBack;

    public void OnClick() =>
        label.Text = isBack ? label.Text[..Math.Max(0, label.Text.Length - 1)] : With(Owner.InChildren<LabelWidget>()!.Text);

    string With(string digit) => !int.TryParse(label.Text + digit, CultureInfo.InvariantCulture, out int age) ? ""
        : age > Oldest ? digit
        : age.ToString(CultureInfo.InvariantCulture);
}

using System.Reflection;

namespace Mirelglow;

/// <summary>Shows a popup as players could meet it. Mark a method of any <see cref="PopupSamples"/> part with it.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SampleAttribute<T> : Attribute, ISampleOf where T : IngamePopupGeneral
{
    Type ISampleOf.Popup => typeof(T);
}

interface ISampleOf
{
    Type Popup { get; }
}

/// <summary>Every popup with sensible contents, to look at and to try. Each subsystem has its own file.</summary>
public static partial class PopupSamples
{
    /// <summary>The scene that samples are shown in.</summary>
    public const string Scene = "Popups";

    /// <summary>By the popup's class and the sample's own name.</summary>
    public static IEnumerable<(Type Popup, string Name, Action Show)> All =>
        from method in typeof(PopupSamples).GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public)
        from sample in method.GetCustomAttributes().OfType<ISampleOf>()
        select (sample.Popup, method.Name, method.CreateDelegate<Action>());

    /// <summary>What <see cref="Find"/> knows.</summary>
    public static IEnumerable<string> Names => Popups.Select(popup => popup.Name).Concat(All.Select(sample => sample.Name)).Order();

    /// <summary>All classes of popups.</summary>
    public static IEnumerable<Type> Popups =>
        typeof(PopupSamples).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(IngamePopupGeneral)) && !type.IsAbstract);

    /// <param name="name">Of a sample or of a popup's class. A popup without a sample is shown as its template is.</param>
    public static Action? Find(string name) =>
        All.Where(sample => sample.Name == name || sample.Popup.Name == name).Select(sample => sample.Show).FirstOrDefault()
        ?? (Popups.FirstOrDefault(popup => popup.Name == name) is { } plain ? () => Show(plain) : null);

    static void Show(Type popup)
    {
        if (popup.GetMethod("ShowPopup", BindingFlags.Public | BindingFlags.Static, []) is { } show) show.Invoke(null, null);
        else PopupManager.GetPreloadedPopup(popup, 0, "")?.StartAnimation();
    }
}

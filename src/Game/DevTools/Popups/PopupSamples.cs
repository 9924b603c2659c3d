using System.Reflection;

namespace Mirelglow;

/// <summary>Shows a popup as players could meet it. Mark a method of any <see cref="PopupSamples"/> part with it.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SampleAttribute<T>(params string[] answer) : Attribute, ISampleOf where T : IngamePopupGeneral
{
    Type ISampleOf.Popup => typeof(T);
    public string[] Answer => answer;
}

interface ISampleOf
{
    Type Popup { get; }
    string[] Answer { get; }
}

/// <summary>One way in which a popup can look.</summary>
/// <param name="Answer">The parts of its frame to press, for a question that stays until it is answered.</param>
public sealed record PopupSample(Type Popup, string Name, Action Show, string[] Answer);

/// <summary>Every popup with sensible contents, to look at and to try. Each subsystem has its own file.</summary>
public static partial class PopupSamples
{
    /// <summary>The scene that samples are shown in.</summary>
    public const string Scene = "Popups";

    public static List<PopupSample> All =>
    [
        .. from method in typeof(PopupSamples).GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public)
           from sample in method.GetCustomAttributes().OfType<ISampleOf>()
           select new PopupSample(sample.Popup, method.Name, method.CreateDelegate<Action>(), sample.Answer),
    ];

    /// <summary>What <see cref="Find"/> knows.</summary>
    public static IEnumerable<string> Names => All.SelectMany(sample => new[] { sample.Popup.Name, sample.Name }).Distinct().Order();

    /// <summary>All classes of popups, but for those that only stand behind others.</summary>
    public static IEnumerable<Type> Popups =>
        typeof(PopupSamples).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(IngamePopupGeneral)) && !type.IsAbstract);

    /// <summary>The classes that no sample shows.</summary>
    public static IEnumerable<Type> Missing => Popups.Except(All.Select(sample => sample.Popup));

    /// <param name="name">Of a sample or of a popup's class.</param>
    public static List<PopupSample> Named(string name) => All.FindAll(sample => sample.Name == name || sample.Popup.Name == name);

    /// <inheritdoc cref="Named"/>
    public static Action? Find(string name) => Named(name).FirstOrDefault()?.Show;
}

/*
 * Keeps one component alive across scenes so that static code can start routines on it.
 * CreateInstance adds it to a new object, OnCreated registers it in the Host's state, and
 * StartCoroutine creates it on demand with a warning.
 */
using System.Collections;
using System.Runtime.CompilerServices;

namespace Mirelglow;

/// <summary>The game's persistent object: it runs routines for static code, whatever scene is open.</summary>
public sealed class CommonScript : Component
{
    sealed class Place
    {
        public CommonScript? Instance;
    }

    public static CommonScript? instance
    {
        // A destroyed instance reads as null, which lets CreateInstance make another.
        get => Host.Current.State<Place>().Instance.Alive();
        private set => Host.Current.State<Place>().Instance = value;
    }

    /// <summary>False when there is one already.</summary>
    public static bool CreateInstance()
    {
        if (instance != null) return false;
        new SceneObject("CommonScript").Add<CommonScript>();
        return true;
    }

    /// <summary>
    /// The name defaults to the argument's source text: StartCoroutine(Load()) runs as "Load()".
    /// </summary>
    public static RoutineHandle StartCoroutine(IEnumerator routine, [CallerArgumentExpression(nameof(routine))] string name = "")
    {
        if (instance == null)
        {
            Log.Warning("Possible NullReference! Common script is not defined yet!!");
            CreateInstance();
        }
        // Relies on Add running OnCreated, which sets the instance, before CreateInstance returns.
        return instance!.StartRoutine(routine, name);
    }

    public static void SetDeviceID() => GlobalSetup.deviceID = DeviceUniqueIdentifier.Get();

    protected override void OnCreated()
    {
        if (instance is { } other && other != this)
        {
            Log.Error("Possible NullReference Later! Common script is defined already!!!");
            // Removes only this component, not its object, and leaves the first instance
            // registered.
            Destroy(this);
            return;
        }
        instance = this;
        KeepAcrossScenes(Owner);
    }
}

namespace Mirelglow;

/// <summary>Asks the system what the game may do. Answers come later, on the main thread, as the system's own word.</summary>
public interface IPermissionService
{
    bool CheckPermissions(string permission);
    void CheckPermissionsAsync(string permission, Action<string> answer);
    void RequestPermission(string permission, Action<string> answer);
}

/// <summary>A desktop's programs need ask for nothing.</summary>
sealed class DesktopPermissions : IPermissionService
{
    public bool CheckPermissions(string permission) => true;

    public void CheckPermissionsAsync(string permission, Action<string> answer) =>
        Engine.Post(() => answer(PermissionManager.PERMISSION_GRANTED));

    public void RequestPermission(string permission, Action<string> answer) => CheckPermissionsAsync(permission, answer);
}

/// <summary>One check and one request can wait at a time: a new one takes the place of the old, whose caller then hears nothing.</summary>
public sealed class PermissionManager : Component
{
    public const string PERMISSION_GRANTED = "PERMISSION_GRANTED";

    Action<bool>? PermissionCheckCallback, PermissionRequestCallback;
    IPermissionService system = null!;

    public static PermissionManager Instance
    {
        get
        {
            if (Current<PermissionManager>.Value is { } known) return known;
            var made = Current<PermissionManager>.Value = new SceneObject("PermissionManager").Add<PermissionManager>();
            KeepAcrossScenes(made.Owner);
            made.Initialize();
            return made;
        }
    }

    public void Initialize() => system = DeviceServices.Current.Permissions;

    public bool CheckPermission(string permission) => system.CheckPermissions(permission);

    public void CheckPermissionAsync(string permission, Action<bool>? callback)
    {
        PermissionCheckCallback = callback;
        system.CheckPermissionsAsync(permission, permissionCheckCallbackInternal);
    }

    public void RequestPermission(string permission, Action<bool>? callback)
    {
        PermissionRequestCallback = callback;
        system.RequestPermission(permission, permissionRequestCallbackInternal);
    }

    public void permissionCheckCallbackInternal(string message) => Answer(ref PermissionCheckCallback, message);
    public void permissionRequestCallbackInternal(string message) => Answer(ref PermissionRequestCallback, message);

    // Emptied first: the caller may well ask again at once.
    static void Answer(ref Action<bool>? waiting, string message)
    {
        var caller = waiting;
        waiting = null;
        caller?.Invoke(message == PERMISSION_GRANTED);
    }
}

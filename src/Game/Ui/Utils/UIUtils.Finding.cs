namespace Mirelglow;

// Searches for components, with more to choose than a scene object's own.
public static partial class UIUtils
{
    /// <param name="skipThis">None of the object itself.</param>
    /// <param name="strict">None of a class that only derives from the wanted one.</param>
    /// <param name="onlyThis">Only those of the object itself.</param>
    /// <param name="onlyChildren">Only those of its own children, not of theirs.</param>
    public static T[] GetComponentsInChildren<T>(SceneObject target, bool includeInactive = false,
        bool skipThis = false, bool strict = false,
        bool onlyThis = false, bool onlyChildren = false) where T : Component =>
    [
        .. target.AllInChildren<T>(includeInactive, exactly: strict)
            .Where(found => (found.Owner == target ? !skipThis : !onlyThis) && (!onlyChildren || found.Owner.Parent == target)),
    ];

    public static T[] GetComponentsInParent<T>(SceneObject target, bool includeInactive = false, bool skipThis = false)
        where T : Component =>
        [.. target.AllInParents<T>(includeInactive).Where(found => !skipThis || found.Owner != target)];

    public static T? GetComponent<T>(SceneObject target, bool includeInactive = false, bool strict = false) where T : Component =>
        GetComponentsInChildren<T>(target, includeInactive, strict: strict, onlyThis: true).FirstOrDefault();

    public static T? GetComponentInChildren<T>(SceneObject target, bool includeInactive = false, bool skipThis = false, bool strict = false,
        bool onlyChildren = false) where T : Component =>
        GetComponentsInChildren<T>(target, includeInactive, skipThis, strict, onlyChildren: onlyChildren).FirstOrDefault();

    public static T? GetComponentInParent<T>(SceneObject target, bool includeInactive = false, bool skipThis = false) where T : Component =>
        GetComponentsInParent<T>(target, includeInactive, skipThis).FirstOrDefault();
}

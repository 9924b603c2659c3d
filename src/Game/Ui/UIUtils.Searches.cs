/*
 * Finds components below or above an object and filters them by where they sit. The single-result
 * methods take the first entry of the matching array search, or null when it is empty, so they do
 * the whole search first.
 */
namespace Mirelglow;

// Searches up and down the object tree.
public static partial class UIUtils
{
    /// <param name="strict">Leaves out derived classes.</param>
    /// <param name="onlyThis">Only those on the object itself.</param>
    /// <param name="onlyChildren">Only those on its direct children.</param>
    public static T[] GetComponentsInChildren<T>(SceneObject target, bool includeInactive, bool skipThis, bool strict, bool onlyThis, bool onlyChildren) where T : Component
    {
        var found = target.AllInChildren<T>(includeInactive, strict);
        // Each flag that is set removes more, so flags combine: skipThis with onlyThis leaves
        // nothing, and onlyChildren drops the object's own components as well, because their
        // owner's parent is not the target.
        found.RemoveAll(component => skipThis && component.Owner == target || onlyThis && component.Owner != target || onlyChildren && component.Owner.Parent != target);
        return [.. found];
    }

    public static T[] GetComponentsInParent<T>(SceneObject target, bool includeInactive, bool skipThis) where T : Component =>
        [.. target.AllInParents<T>(includeInactive).Where(component => !skipThis || component.Owner != target)];

    /// <summary>
    /// The fifth argument is onlyThis, which cuts the result down to the object itself.
    /// </summary>
    public static T? GetComponent<T>(SceneObject target, bool includeInactive, bool strict) where T : Component =>
        GetComponentsInChildren<T>(target, includeInactive, false, strict, true, false).FirstOrDefault();

    public static T? GetComponentInChildren<T>(SceneObject target, bool includeInactive, bool skipThis, bool strict, bool onlyChildren) where T : Component =>
        GetComponentsInChildren<T>(target, includeInactive, skipThis, strict, false, onlyChildren).FirstOrDefault();

    public static T? GetComponentInParent<T>(SceneObject target, bool includeInactive, bool skipThis) where T : Component =>
        GetComponentsInParent<T>(target, includeInactive, skipThis).FirstOrDefault();
}

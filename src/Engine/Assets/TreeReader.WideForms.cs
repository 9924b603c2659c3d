/*
 * Gathers what the wide elements say while a tree is read, and turns it into a WideForm component
 * at the end. Apply hands each element to AddWideForm, which only stores its settings on the
 * object's plan. Read calls ResolveWideForm once all objects and components stand, so that names
 * and paths can be looked up.
 */
namespace Glow;

// The elements "wide".
public sealed partial class TreeReader
{
    void AddWideForm(ContentNode node, ObjectPlan owner, Ids ids)
    {
        // An object with stored settings is listed already, so the wide elements of a template and
        // of its user end in one component.
        if (owner.WideForm.Count == 0) wideForms.Add((owner, node));
        foreach (var attribute in node.Attributes)
            if (attribute.Name != "path")
                Add(null, new Setting(attribute.Name, attribute.Name == "scale" ? ForAllSides(attribute.Text) : attribute.Text, null,
                    node.File, attribute.Line, ids));
        foreach (var component in node.Children)
            foreach (var setting in SettingsOf(component, ids)) Add(component.Name, setting);

        // Who uses a template has the last word.
        void Add(string? component, Setting setting)
        {
            owner.WideForm.RemoveAll(old => old.Component == component && old.Setting.Name == setting.Name);
            owner.WideForm.Add((component, setting));
        }
    }

    void ResolveWideForm(ObjectPlan owner, ContentNode node)
    {
        const string Parent = nameof(WideForm.parent);
        var form = new ComponentPlan(ComponentKind.Of(typeof(WideForm)), node);
        var values = new List<WideValue>();
        foreach (var (component, setting) in owner.WideForm)
        {
            if (component == null && setting.Name == Parent)
            {
                if (Value(typeof(SceneObject), setting, ContentName.None, owner) is { } parent)
                    form.Values = [new MemberValue(ContentMember.Of(typeof(WideForm))[Parent], parent)];
            }
            else if (FindWideValue(component, setting, owner, out string problem) is { } value) values.Add(value);
            else fault(setting.File, setting.Line, problem);
        }
        // Filled in here because Resolve does not see this component: it is not in the list that
        // Read goes through. At place 0, TreeBuild adds it to the object before the others.
        form.MadeInfo = new WideValues([.. values]);
        owner.Components.Insert(0, form);
    }

    WideValue? FindWideValue(string? component, Setting setting, ObjectPlan owner, out string problem)
    {
        problem = "";
        var type = component == null ? null : owner.Components.Find(part => part.Kind.Type.Name == component)?.Kind.Type;
        if (component != null && type == null)
        {
            problem = $"{owner} has no <{component}> that a wide window could change";
            return null;
        }
        var path = new List<ContentMember>();
        // "Style.Size" on a component goes from its class to Style and from there to Size, each
        // step looked up in the type of the one before. The object itself takes a single step, and
        // a name that OwnMember does not know ends in the fault below.
        foreach (string step in type != null ? setting.Name.Split('.') : [OwnMember(setting.Name)])
        {
            var members = ContentMember.Of(path.Count > 0 ? path[^1].Type : type ?? typeof(SceneObject));
            if (!members.TryGetValue(step, out var member))
            {
                problem = type == null ? $"<wide> has no attribute '{setting.Name}', known are path, parent, position, scale, active"
                    : $"{type.Name} has no field '{setting.Name}'{ContentTypes.Known(step, members.Keys)}";
                return null;
            }
            path.Add(member);
        }
        // An inner element has no text and is refused. For a plain type Value answers a PlainValue
        // even when the text is faulty, so the cast holds.
        if (setting.Text != null && ContentValue.FormOf(path[^1].Type) == ContentForm.Plain)
            return new WideValue(type, [.. path], ((PlainValue)Value(path[^1].Type, setting, path[^1].Names, owner)!).Value);
        problem = $"{setting.Name}: only numbers, words and the like change in a wide window";
        return null;
    }

    static string OwnMember(string attribute) => attribute switch
    {
        "position" => nameof(SceneObject.LocalPosition),
        "scale" => nameof(SceneObject.LocalScale),
        "active" => nameof(SceneObject.Active),
        _ => "",
    };
}

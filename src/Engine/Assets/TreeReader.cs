/*
 * Turns the elements of a file into a plan that can be built many times. First the elements become
 * plans of objects and components, with templates copied in and changed by whoever uses them,
 * while fields are only collected as settings. Once the whole tree stands, the settings become
 * sources of values, with members, references and names looked up. Problems go to the fault
 * callback and reading goes on, so a plan can come back although faults were reported. The lists
 * and the counter serve one reading at a time.
 */
using System.Numerics;
using System.Reflection;

namespace Glow;

/// <summary>What the files that are being read may refer to.</summary>
public interface IContentIndex
{
    /// <summary>The root element of a template, or null when there is none.</summary>
    ContentNode? Template(string path, ContentFault fault);
    bool HasAsset(string path, Type kind);
    /// <summary>
    /// Asked only when the reader checks, as is HasText; HasAsset and Template are asked in the
    /// game too.
    /// </summary>
    bool HasSound(string name);
    bool HasText(string key);
}

/// <summary>
/// Reads the trees of templates and scenes.
/// <code>
/// &lt;object name="Board" position="0,0.5"&gt;
///   &lt;GameLogic Board="." PiecesHolder="Pieces" LevelShiftSpeed="40" /&gt;
///   &lt;object name="Pieces" /&gt;
///   &lt;use template="ui/Button" name="Hint"&gt;
///     &lt;Button OnClick="..:ShowHint" /&gt;
///     &lt;part path="Label"&gt;&lt;LabelWidget Text="Hint" Style.Size="38" /&gt;&lt;/part&gt;
///   &lt;/use&gt;
/// &lt;/object&gt;
/// </code>
/// Elements in small letters are scene objects: <c>object</c> is a new one, <c>use</c> a copy of a template, <c>part</c>
/// an object that the template has already. Others are components, and their attributes are fields; in a
/// <c>use</c> or <c>part</c> they change the component that is there. A <c>wide</c> is like a part, of the object round
/// it when it has no path: it says what changes while the window is wide.
/// References are paths from the component's object, "#id" or "template:path"; a handler is a path and a method.
/// Lists are separated by semicolons.
/// Lists of records, and records, stand as elements that are named like their field.
/// </summary>
/// <param name="isCheck">Also looks up the texts, sounds and templates that fields name: the game has no time for that.</param>
public sealed partial class TreeReader(ContentTypes types, IContentIndex index, ContentFault fault, bool isCheck = false)
{
    const string Template = "template:";
    /// <summary>
    /// The templates being read at the moment, the outermost first. AddCopy adds and removes the
    /// last one. A path that is met again while it stands here would never end, as when a uses b
    /// and b uses a, so it is reported instead of followed.
    /// </summary>
    readonly List<string> open = [];
    /// <summary>
    /// A component enters once, when it is made; a later change by a use goes to its settings, not
    /// to this list.
    /// </summary>
    readonly List<(ComponentPlan Component, ObjectPlan Owner)> components = [];
    readonly List<(ObjectPlan Owner, ContentNode Node)> wideForms = [];
    /// <summary>
    /// The number of the next object, from 0 up. TreeBuild sizes its array by the final count and
    /// finds objects by their numbers, so there must be no gaps and no doubles.
    /// </summary>
    int count;

    /// <summary>Reads a template (one object) or a scene (an element of its own round many). Null when it has no object.</summary>
    public TreePlan? Read(ContentNode root)
    {
        // What an earlier reading left must go, or its components would be resolved again and the
        // numbers would not start at 0.
        components.Clear();
        wideForms.Clear();
        count = 0;
        // The space above the roots, so that they can find each other.
        var space = new ObjectPlan(null);
        var ids = new Ids();
        if (root.Name == "scene")
            foreach (var node in root.Children) AddObject(node, space, ids);
        else
            AddObject(root, space, ids);
        // Only now can a path or an id be followed to an object that stands further down in the
        // file.
        foreach (var (component, owner) in components) Resolve(component, owner);
        foreach (var (owner, node) in wideForms) ResolveWideForm(owner, node);
        return space.Children.Count == 0 ? null : new TreePlan(space.Children, count);
    }

    /// <summary>Reads a file that describes an object without a place in a scene, such as a material.</summary>
    internal RecordValue? ReadAsset(ContentNode root)
    {
        if (types.Find(root.Name) is not { IsAbstract: false } type)
        {
            Report(root, $"unknown class <{root.Name}>{types.Similar(root.Name, typeof(AssetObject))}");
            return null;
        }
        // Without an owner there is no object to start a path from, so Reference refuses paths to
        // objects here and takes templates.
        return new RecordValue(type, Members(type, SettingsOf(root, new Ids()), null, root));
    }

    void AddObject(ContentNode node, ObjectPlan parent, Ids ids)
    {
        if (node.Name == "object")
        {
            // Parents are numbered before their children: in the example above Board gets 0,
            // Pieces 1 and the root of ui/Button 2.
            var plan = new ObjectPlan(parent) { Number = count++ };
            parent.Children.Add(plan);
            Apply(node, plan, ids);
        }
        else if (node.Name == "use")
            AddCopy(node, parent, ids);
        else
            Report(node, $"unknown element <{node.Name}>, here stand <object> and <use>");
    }

    void AddCopy(ContentNode node, ObjectPlan parent, Ids ids)
    {
        string path = node["template"] ?? "";
        if (open.Contains(path))
        {
            Report(node, $"template '{path}' contains itself: {string.Join(" > ", open)}");
            return;
        }
        if (index.Template(path, fault) is not { } template)
        {
            Report(node, $"no template '{path}'");
            return;
        }
        open.Add(path);
        int before = parent.Children.Count;
        // The template's elements are read anew for each copy, with ids of their own, so the same
        // id in two copies does not clash.
        AddObject(template, parent, new Ids());
        open.RemoveAt(open.Count - 1);
        // A template whose root is faulty adds nothing, and the last child would then be an
        // earlier sibling that the use must not change. The use is applied after the template, so
        // that it can replace what the template says, also through several layers of templates.
        if (parent.Children.Count > before) Apply(node, parent.Children[^1], ids);
    }

    /// <summary>
    /// Serves a new object, a copy and a part alike. What the element does not name stays as it
    /// was: a use with only a name keeps the template's position.
    /// </summary>
    void Apply(ContentNode node, ObjectPlan plan, Ids ids)
    {
        foreach (var attribute in node.Attributes) Place(node, attribute, plan, ids);
        // For a new object this is 0, so two elements of one class make two components. In a use
        // or part it counts what came from the template, and an element changes that component
        // instead of adding one.
        int inherited = plan.Components.Count;
        foreach (var child in node.Children)
        {
            if (child.Name is "object" or "use")
                AddObject(child, plan, ids);
            else if (child.Name == "part")
            {
                // Elements are read in order, so a part finds only what the template or earlier
                // elements have made. The object itself does not count as its own part, since its
                // changes stand directly in the element.
                if (Walk(plan, child["path"] ?? "", ids) is { } part && part != plan) Apply(child, part, ids);
                else Report(child, $"{plan} has no part '{child["path"]}'");
            }
            else if (child.Name == "wide")
            {
                // Without a path the element is about the object round it, so here, unlike for a
                // part, the walk may end at the object itself.
                if (Walk(plan, child["path"] ?? ".", ids) is { } part) AddWideForm(child, part, ids);
                else Report(child, $"{plan} has no part '{child["path"]}'");
            }
            else
                AddComponent(child, plan, inherited, ids);
        }
    }

    void Place(ContentNode node, ContentAttribute attribute, ObjectPlan plan, Ids ids)
    {
        string text = attribute.Text;
        switch (attribute.Name)
        {
            case "name": plan.Name = text; break;
            case "tag": plan.Tag = text; break;
            case "active": plan.IsActive = Plain(true); break;
            case "layer":
                // A text that cannot be read gives layer 0, while a missing attribute leaves null,
                // which takes the parent's layer.
                plan.Layer = Plain(0);
                if (plan.Layer is < 0 or > 31) fault(node.File, attribute.Line, "layers go from 0 to 31");
                break;
            case "position": plan.Position = Plain(Vector3.Zero); break;
            case "angles": plan.Angles = Plain(Vector3.Zero); break;
            case "angle": plan.Angles = new Vector3(0, 0, Plain(0f)); break;
            case "scale":
                // Plain reads the variable text, so it must be widened before the call: "2"
                // becomes "2,2,2".
                text = ForAllSides(text);
                plan.Scale = Plain(Vector3.One);
                break;
            case "id":
                if (!ids.TryAdd(text, plan)) fault(node.File, attribute.Line, $"id '{text}' stands here twice");
                break;
            // AddCopy has used this one already. On any other element the attribute goes on to the
            // fault below.
            case "template" when node.Name == "use": break;
            case "path" when node.Name == "part": break;
            default:
                fault(node.File, attribute.Line,
                    $"<{node.Name}> has no attribute '{attribute.Name}', known are name, id, position, angle, "
                    + "angles, scale, active, layer, tag");
                break;
        }

        T Plain<T>(T fallback)
        {
            // A text that cannot be read is reported and replaced by the fallback, so the rest of
            // the file is still read.
            object? value = ContentValue.Read(typeof(T), text, out string? problem);
            if (problem != null) fault(node.File, attribute.Line, $"{attribute.Name}: {problem}");
            return value is T read ? read : fallback;
        }
    }

    // One number scales all three.
    static string ForAllSides(string scale) => scale.Contains(',') ? scale : $"{scale},{scale},{scale}";

    void AddComponent(ContentNode node, ObjectPlan owner, int inherited, Ids ids)
    {
        if (types.Find(node.Name) is not { } type || !type.IsSubclassOf(typeof(Component)))
        {
            Report(node, $"unknown component <{node.Name}>{types.Similar(node.Name, typeof(Component))}");
            return;
        }
        if (type.IsAbstract)
        {
            Report(node, $"{node.Name} is only a base of components");
            return;
        }
        // Compares the exact class: an element for a base class does not change a derived
        // component of the template but adds a component.
        int known = owner.Components.FindIndex(0, inherited, candidate => candidate.Kind.Type == type);
        ComponentPlan component;
        if (known >= 0)
            component = owner.Components[known];
        else
        {
            component = new ComponentPlan(ComponentKind.Of(type), node);
            Insert(component, owner);
            components.Add((component, owner));
        }
        foreach (var setting in SettingsOf(node, ids))
        {
            // This switch belongs to the plan and not to the settings, where Members would look
            // for a field of that name. Any text but "false" enables.
            if (setting.Name == "enabled")
                component.IsEnabled = setting.Text != "false";
            else
            {
                // Goes by the full name: a use that sets Style.Size leaves the template's
                // Style.Color in place, and Members joins the two later.
                if (known >= 0) component.Settings.RemoveAll(old => old.Name == setting.Name);
                component.Settings.Add(setting);
            }
        }
    }

    // What another component needs goes before it: otherwise the engine would add a second one.
    static void Insert(ComponentPlan component, ObjectPlan owner)
    {
        // When A needs B and A is written first, B takes A's place and A moves behind it. A
        // component that none of the others needs goes to the end.
        int place = owner.Components.FindIndex(other => Array.Exists(other.Kind.Needs, need => need.IsAssignableFrom(component.Kind.Type)));
        owner.Components.Insert(place < 0 ? owner.Components.Count : place, component);
    }

    /// <summary>
    /// A setting has either a text, from an attribute, or an element, never both, and Value relies
    /// on that. It also keeps the ids of its own file, so that "#id" still means the same object
    /// after a template was copied into another tree.
    /// </summary>
    static List<Setting> SettingsOf(ContentNode node, Ids ids)
    {
        var settings = new List<Setting>(node.Attributes.Count + node.Children.Count);
        foreach (var attribute in node.Attributes)
            settings.Add(new Setting(attribute.Name, attribute.Text, null, node.File, attribute.Line, ids));
        foreach (var child in node.Children)
            settings.Add(new Setting(child.Name, null, child, child.File, child.Line, ids));
        return settings;
    }

    void Resolve(ComponentPlan component, ObjectPlan owner)
    {
        var type = component.Kind.Type;
        var own = component.Settings;
        if (component.Kind.InfoType is { } infoType)
        {
            var members = ContentMember.Of(type);
            // Members of the component are set on it, and all the rest goes to the record for its
            // constructor. A name that neither knows is therefore reported against the record's
            // class.
            own = component.Settings.FindAll(setting => members.ContainsKey(setting.Head));
            var ofInfo = component.Settings.FindAll(setting => !members.ContainsKey(setting.Head));
            // Read without an owner, because all objects made from the plan share this record and
            // it cannot point into one of their trees.
            component.Info = new RecordValue(infoType, Members(infoType, ofInfo, null, component.Node));
        }
        component.Values = Members(type, own, owner, component.Node);
    }

    /// <summary>
    /// Gives one value per member. Settings with a dot, and inner elements for a record, are
    /// gathered by their head and go to Record, which calls this method again for the record's
    /// class: Style.Size and Style.Color become one Style record with two members.
    /// </summary>
    MemberValue[] Members(Type type, List<Setting> settings, ObjectPlan? owner, ContentNode node)
    {
        var members = ContentMember.Of(type);
        var values = new List<MemberValue>(settings.Count);
        for (int i = 0; i < settings.Count; i++)
        {
            var setting = settings[i];
            // This head was handled where it first stood.
            if (Stands(setting.Head, settings, i)) continue;
            if (!members.TryGetValue(setting.Head, out var member))
            {
                fault(setting.File, setting.Line,
                    $"{type.Name} has no field '{setting.Head}'{ContentTypes.Known(setting.Head, members.Keys)}");
                continue;
            }
            // "Style.Size", "Style.Color" and <Style> belong to one record.
            var source = setting.Name != setting.Head || setting.Element != null && ContentValue.FormOf(member.Type) == ContentForm.Record
                ? Record(member.Type, [.. settings.Where(other => other.Head == setting.Head).SelectMany(Inner)], owner, node)
                : Value(member.Type, setting, member.Names, owner);
            // Null means that the fault is reported already; the member then keeps what it has
            // when the object is made.
            if (source != null) values.Add(new MemberValue(member, source));
        }
        // Looks at the joined settings of a template and its users, so a required field counts as
        // set whichever of them names it.
        foreach (var (name, member) in members)
            if (member.IsRequired && !Stands(name, settings, settings.Count))
                Report(node, $"{type.Name} needs '{name}'");
        return [.. values];
    }

    // Among the first so many.
    static bool Stands(string head, List<Setting> settings, int count)
    {
        for (int i = 0; i < count; i++)
            if (settings[i].Head == head) return true;
        return false;
    }

    /// <summary>
    /// Takes the head off: "Style.Font.Size" becomes "Font.Size", whose head is then Font, so
    /// records can lie in records. An element gives its own attributes and inner elements instead.
    /// </summary>
    static IEnumerable<Setting> Inner(Setting setting) => setting.Element != null
        ? SettingsOf(setting.Element, setting.Ids)
        : [new Setting(setting.Name[(setting.Head.Length + 1)..], setting.Text, null, setting.File, setting.Line, setting.Ids)];

    ContentSource? Record(Type type, List<Setting> settings, ObjectPlan? owner, ContentNode node)
    {
        // The members belong to the type inside a nullable one, and that type is what RecordValue
        // has to make.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsAbstract)
        {
            Report(node, $"{type.Name} is only a base of records: name one of them");
            return null;
        }
        return new RecordValue(type, Members(type, settings, owner, node));
    }

    ContentSource? Value(Type type, Setting setting, ContentName names, ObjectPlan? owner)
    {
        if (setting.Element is { } element) return ElementValue(type, element, setting, names, owner);
        string text = setting.Text!;
        var form = ContentValue.FormOf(type);
        switch (form)
        {
            case ContentForm.Plain:
                object? value = ContentValue.Read(type, text, out string? problem);
                // A name is looked up only when the text itself could be read, so the first
                // problem is the one reported.
                problem ??= names != ContentName.None && value is string name ? MissingName(name, names) : null;
                if (problem != null) fault(setting.File, setting.Line, $"{setting.Name}: {problem}");
                // Answered after a fault too, because FindWideValue casts the result without
                // asking.
                return new PlainValue(value);
            case ContentForm.List:
                var entry = ContentValue.EntryOf(type)!;
                // "a; b;" gives two trimmed entries, and empty text gives an empty list, not null.
                // Each entry is read as if it stood alone.
                var entries = text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                    .Select(part => Value(entry, setting with { Text = part }, names, owner)).ToArray();
                // An entry without a source drops the whole list, as leaving it out would move
                // those behind it.
                return entries.Contains(null) ? null : new ListValue(type, entry, entries!);
            case ContentForm.Handlers:
                return Handlers(text, setting, owner);
            case ContentForm.Record or ContentForm.Map:
                string orSo = form == ContentForm.Record ? $", or {setting.Name}.part=\"...\"" : "";
                fault(setting.File, setting.Line, $"{setting.Name} has parts: write <{setting.Name}> inside{orSo}");
                return null;
        }
        // Empty text sets null, which lets a use clear a reference or an asset that its template
        // has set.
        if (text == "") return new PlainValue(null);
        if (form == ContentForm.Reference) return Reference(type, text, setting, owner);
        if (!index.HasAsset(text, type))
            fault(setting.File, setting.Line,
                $"{setting.Name}: no {type.Name} '{text}'{(text.Contains(',') ? "; a semicolon parts the entries of a list" : "")}");
        return new AssetValue(text, type);
    }

    ContentSource? ElementValue(Type type, ContentNode element, Setting setting, ContentName names, ObjectPlan? owner)
    {
        if (ContentValue.EntryOf(type) is { } entry)
        {
            var entries = element.Children.Select(child => Entry(entry, child, setting, names, owner)).ToArray();
            return entries.Contains(null) ? null : new ListValue(type, entry, entries!);
        }
        if (ContentValue.FormOf(type) == ContentForm.Map)
        {
            // The first type argument is for the keys, the second for the values. An entry without
            // a readable key or without a source is left out, and the others stay.
            var parts = type.GetGenericArguments();
            var entries = new List<(object, ContentSource)>();
            foreach (var child in element.Children)
            {
                object? key = ContentValue.Read(parts[0], child["key"] ?? "", out string? problem);
                if (problem != null || key == null)
                    Report(child, $"key: {problem ?? "is missing"}");
                else if (Entry(parts[1], child, setting, names, owner, isInMap: true) is { } source)
                    entries.Add((key, source));
            }
            return new MapValue(type, [.. entries]);
        }
        Report(element, $"{element.Name} takes no elements: write it as an attribute");
        return null;
    }

    // <item value="..." /> for plain values and references; records carry their members and may name a derived class.
    ContentSource? Entry(Type type, ContentNode node, Setting list, ContentName names, ObjectPlan? owner, bool isInMap = false)
    {
        // A missing value attribute counts as empty text, which for a reference or an asset means
        // null.
        if (ContentValue.FormOf(type) != ContentForm.Record)
            return Value(type, new Setting("value", node["value"] ?? "", null, node.File, node.Line, list.Ids), names, owner);
        var actual = type;
        // The name item and the class's own name both mean the declared type. Another name must be
        // a class that fits it, and the record is then made of that class, with its additional
        // members.
        if (node.Name != "item" && node.Name != type.Name)
        {
            if (types.Find(node.Name) is not { } named || !named.IsAssignableTo(type))
            {
                Report(node, $"<{node.Name}> is no {type.Name}: write <item> or the name of a class derived from it");
                return null;
            }
            actual = named;
        }
        // In a map the key was read by ElementValue and belongs to the map; left in, Members would
        // look for it in the record.
        return Record(actual, SettingsOf(node, list.Ids).FindAll(setting => !isInMap || setting.Name != "key"), owner, node);
    }

    /// <summary>
    /// The order of the arms matters: sprites are looked up in the game too, and the arm after them
    /// ends the search unless this is a check. An empty name stands for none and is not missing.
    /// </summary>
    string? MissingName(string name, ContentName kind) => name == "" ? null : kind switch
    {
        // The game reads its page ahead.
        ContentName.Sprite when !index.HasAsset(name, typeof(Sprite)) => $"no sprite '{name}'",
        _ when !isCheck => null,
        ContentName.Sound when !index.HasSound(name) => $"no sound '{name}'",
        ContentName.Text when !index.HasText(name) => $"no text '{name}'",
        ContentName.Template when index.Template(name, fault) == null => $"no template '{name}'",
        _ => null,
    };

    ContentSource? Reference(Type type, string text, Setting setting, ObjectPlan? owner)
    {
        if (text.StartsWith(Template, StringComparison.Ordinal))
        {
            string path = text[Template.Length..];
            // The source is made even after this fault; building it throws when no template can be
            // loaded.
            if (index.Template(path, fault) == null)
                fault(setting.File, setting.Line, $"{setting.Name}: no template '{path}'");
            return new TemplateValue(path, type);
        }
        if (owner == null)
        {
            fault(setting.File, setting.Line, $"{setting.Name}: shared records refer to templates only, write {Template}path");
            return null;
        }
        if (Walk(owner, text, setting.Ids) is not { } target)
        {
            fault(setting.File, setting.Line, $"{setting.Name}: {owner} finds no object '{text}'");
            return null;
        }
        // A SceneObject is the target itself and needs no component. Has also counts components
        // that others bring along, though no element names them.
        if (!type.IsAssignableFrom(typeof(SceneObject)) && !target.Has(type))
        {
            fault(setting.File, setting.Line, $"{setting.Name}: {target} has no {type.Name}");
            return null;
        }
        return new PartValue(target, type);
    }

    // "..:Close; Sound:Play": an object and a method of one of its components.
    ContentSource? Handlers(string text, Setting setting, ObjectPlan? owner)
    {
        var entries = new List<(ObjectPlan, Type, string)>();
        foreach (string entry in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            // Without a colon LastIndexOf gives -1, so the method starts at 0 and is the whole
            // entry, looked for on the component's own object. "..:ShowHint" gives the path ".."
            // and the method ShowHint.
            int colon = entry.LastIndexOf(':');
            string path = colon < 0 ? "." : entry[..colon], method = entry[(colon + 1)..];
            if (owner == null || Walk(owner, path, setting.Ids) is not { } target)
                fault(setting.File, setting.Line, $"{setting.Name}: {owner} finds no object '{path}'");
            else if (target.Components.Find(component => HasMethod(component.Kind.Type, method)) is not { } component)
                fault(setting.File, setting.Line, $"{setting.Name}: no component of {target} has a method {method}()");
            else
                entries.Add((target, component.Kind.Type, method));
        }
        // Entries with a fault are left out and the others are still bound, unlike in a list of
        // references.
        return new HandlerValue([.. entries]);
    }

    /// <summary>
    /// Finds only methods without parameters, public or not; GetMethod does not see the private
    /// ones of a base class.
    /// </summary>
    static bool HasMethod(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) != null;

    /// <summary>
    /// Takes the steps from left to right: "#id" jumps to that object wherever it stands, ".." goes
    /// up, and a name takes the first child called so. From a root, ".." leads to the space above
    /// the roots, so "../Menu" reaches another root of the scene. The first step that finds nothing
    /// ends the walk with null.
    /// </summary>
    static ObjectPlan? Walk(ObjectPlan from, string path, Ids ids)
    {
        var at = from;
        foreach (string step in path.Split('/'))
        {
            if (step.StartsWith('#')) at = ids.GetValueOrDefault(step[1..]);
            else if (step == "..") at = at.Parent;
            else if (step != ".") at = at.Children.Find(child => child.Name == step);
            if (at == null) return null;
        }
        return at;
    }

    void Report(ContentNode node, string message) => fault(node.File, node.Line, message);
}

/// <summary>The ids of one file: a template's own are not seen from outside.</summary>
sealed class Ids : Dictionary<string, ObjectPlan>;

/// <summary>An attribute or an inner element of a component or record, and where it stands.</summary>
readonly record struct Setting(string Name, string? Text, ContentNode? Element, string File, int Line, Ids Ids)
{
    /// <summary>The member that it belongs to: "Style" of "Style.Size".</summary>
    public string Head { get; } = Name.IndexOf('.') is var dot and >= 0 ? Name[..dot] : Name;
}

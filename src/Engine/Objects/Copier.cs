/*
 * Emits one method per class that moves its stored fields from an original to a copy, so that
 * reflection is needed only once. For keeps a copier per class, the constructor picks the fields
 * with StoredFields, and Compile turns each into a few instructions. A field's value is either
 * taken as it is or handed to the CopyMap, which answers with what the copy shall hold. Read-only
 * fields of entities are not set: Fill works on the object that the constructor put there.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Glow;

/// <summary>Copies the stored fields of one class with code made for it: spawning pieces is a hot path.</summary>
sealed class Copier
{
    delegate void CopyFields(object original, object copy, CopyMap map);

    static readonly Dictionary<Type, Copier> copiers = [];
    /// <summary>
    /// Picked by its parameter type, for CopyMap has several methods named Copy.
    /// </summary>
    static readonly MethodInfo copyValue = typeof(CopyMap).GetMethod(nameof(CopyMap.Copy), [typeof(object)])!;
    static readonly MethodInfo redirect = typeof(CopyMap).GetMethod(nameof(CopyMap.Redirect))!.MakeGenericMethod(typeof(Entity));
    static readonly MethodInfo fill = typeof(Copier).GetMethod(nameof(Fill), BindingFlags.Static | BindingFlags.NonPublic)!;

    readonly CopyFields? copyFields;

    Copier(Type type)
    {
        var fields = StoredFields(type);
        // Without stored fields there is no method, and Copy does nothing.
        if (fields.Count > 0) copyFields = Compile(type, fields);
    }

    public static Copier For(Type type)
    {
        if (copiers.TryGetValue(type, out var copier)) return copier;
        copier = new Copier(type);
        copiers.Add(type, copier);
        return copier;
    }

    public void Copy(object original, object copy, CopyMap map) => copyFields?.Invoke(original, copy, map);

    /// <summary>
    /// Of components and asset objects the public fields and those marked as stored; of records and structures all fields.
    /// </summary>
    public static List<FieldInfo> StoredFields(Type type)
    {
        bool isEntity = type.IsAssignableTo(typeof(Entity));
        var fields = new List<FieldInfo>();
        // A class does not report the private fields of its bases, so each class of the chain is
        // asked for its own. The walk ends before Component and AssetObject, whose fields are set
        // by other means or start afresh.
        for (var part = type; part != null && part != typeof(Component) && part != typeof(AssetObject) && part != typeof(object); part = part.BaseType)
        {
            foreach (var field in part.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (field.IsDefined(typeof(NotStoredAttribute)) || field.FieldType.IsAssignableTo(typeof(Delegate))) continue;
                if (!isEntity || field.IsPublic || field.IsDefined(typeof(StoredAttribute))) fields.Add(field);
            }
        }
        return fields;
    }

    static CopyFields Compile(Type type, List<FieldInfo> fields)
    {
        bool isEntity = type.IsAssignableTo(typeof(Entity));
        var method = new DynamicMethod("Copy" + type.Name, null, [typeof(object), typeof(object), typeof(CopyMap)], typeof(Copier).Module, skipVisibility: true);
        var code = method.GetILGenerator();
        foreach (var field in fields)
        {
            var kind = field.FieldType;
            // Read-only numbers, structures and strings keep what the copy's constructor gave
            // them.
            if (isEntity && field.IsInitOnly)
            {
                // The constructor has made the object: fill it.
                if (kind.IsValueType || kind == typeof(string)) continue;
                Load(OpCodes.Ldarg_0, field);
                Load(OpCodes.Ldarg_1, field);
                code.Emit(OpCodes.Ldarg_2);
                code.Emit(OpCodes.Call, fill);
                continue;
            }
            // Classes that are not sealed may hold anything, so they are looked up when copying.
            bool isFinal = kind.IsValueType || kind.IsSealed;
            // A skipped field keeps its value from the constructor. A field of an unsealed class
            // is decided while copying, and gets null when the class of its value is not stored.
            if (isFinal && !ValueCopier.Stores(kind)) continue;
            code.Emit(OpCodes.Ldarg_1);
            // Unbox pushes the address inside the box, so the store below changes the boxed copy
            // itself and not a second value.
            if (type.IsValueType) code.Emit(OpCodes.Unbox, type);
            if (isFinal && ValueCopier.Shares(kind))
            {
                Load(OpCodes.Ldarg_0, field);
            }
            else
            {
                code.Emit(OpCodes.Ldarg_2);
                Load(OpCodes.Ldarg_0, field);
                if (kind.IsValueType) code.Emit(OpCodes.Box, kind);
                code.Emit(OpCodes.Call, kind.IsAssignableTo(typeof(Entity)) ? redirect : copyValue);
                // An empty nullable is boxed to null, comes back from the map as null and unboxes
                // to an empty one again.
                if (kind.IsValueType) code.Emit(OpCodes.Unbox_Any, kind);
            }
            code.Emit(OpCodes.Stfld, field);
        }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<CopyFields>();

        void Load(OpCode from, FieldInfo field)
        {
            code.Emit(from);
            if (type.IsValueType) code.Emit(OpCodes.Unbox, type);
            code.Emit(OpCodes.Ldfld, field);
        }
    }

    /// <summary>
    /// With null on either side nothing happens: the copy keeps what its constructor made.
    /// </summary>
    static void Fill(object? original, object? copy, CopyMap map)
    {
        if (original != null && copy != null) ValueCopier.For(original.GetType()).Fill(original, copy, map);
    }
}

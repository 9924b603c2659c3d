/*
 * Chooses once per class how its values are copied: shared, dropped, redirected, or rebuilt item
 * by item or field by field. For caches the choice that Make takes. Copy gives a new value, while
 * Fill changes an object that exists already. The copiers of collections and records send their
 * parts back through the CopyMap, which comes here again with the class of each part, so nested
 * values are copied to their full depth.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Glow;

/// <summary>How values of one class are copied. Found once for each class.</summary>
abstract class ValueCopier
{
    static readonly ConcurrentDictionary<Type, ValueCopier> copiers = new();
    static readonly Shared shared = new();
    static readonly Nothing nothing = new();

    public abstract object? Copy(object value, CopyMap map);

    /// <summary>Copies into an object that exists already, for fields that cannot be set.</summary>
    public virtual void Fill(object original, object copy, CopyMap map) { }

    /// <summary>
    /// Make asks for the copiers of field types while its own call is still running. GetOrAdd
    /// allows this, since it holds no lock while the factory runs.
    /// </summary>
    public static ValueCopier For(Type type) => copiers.GetOrAdd(type, static type => Make(type));

    /// <summary>False for classes that copies do not take over: the content check lists public fields of these.</summary>
    public static bool Stores(Type type) => For(type) is not Nothing;

    /// <summary>True when a copy holds the very same value.</summary>
    public static bool Shares(Type type) => For(type) is Shared;

    /// <summary>Copied deeply, with all its fields.</summary>
    public static bool IsRecord(Type type) => type.IsDefined(typeof(DataAttribute), true) || type.IsAssignableTo(typeof(IRecord));

    /// <summary>
    /// The order of the tests matters: the first that fits decides. A collection that implements
    /// ICopiesItself is therefore asked itself, and the engine's own classes are shared only if
    /// nothing before claimed them.
    /// </summary>
    static ValueCopier Make(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsPointer) return shared;
        if (type.IsAssignableTo(typeof(Delegate))) return nothing;
        if (type.IsAssignableTo(typeof(ICopiesItself))) return new OfItself(type);
        if (type.IsAssignableTo(typeof(Entity))) return new OfEntity();
        if (type.IsArray) return Generic(typeof(OfArray<>), type.GetElementType()!);
        if (type.IsGenericType)
        {
            var kind = type.GetGenericTypeDefinition();
            var arguments = type.GetGenericArguments();
            if (kind == typeof(List<>)) return Generic(typeof(OfList<>), arguments);
            if (kind == typeof(HashSet<>)) return Generic(typeof(OfSet<>), arguments);
            // The map's own type goes first, so that one copier serves both kinds:
            // Dictionary<string, int> gives OfMap<Dictionary<string, int>, string, int>.
            if (kind == typeof(Dictionary<,>) || kind == typeof(OrderedDictionary<,>))
                return Generic(typeof(OfMap<,,>), [type, .. arguments]);
        }
        // A structure of three floats is shared, for taking the value is already a full copy. One
        // with a list inside is copied field by field, or both sides would change the same list.
        if (type.IsValueType) return HoldsReferences(type) ? new OfRecord(type) : shared;
        if (IsRecord(type)) return new OfRecord(type);
        // An unmarked class from another assembly, such as StringBuilder, ends as nothing: the
        // copy holds null.
        return IsAsset(type) ? shared : nothing;
    }

    static ValueCopier Generic(Type copier, params Type[] arguments) =>
        (ValueCopier)Activator.CreateInstance(copier.MakeGenericType(arguments))!;

    /// <summary>
    /// A field that is an unsealed class counts even if that class is shared, because it may hold
    /// an object of a derived class that is not. A string is sealed and shared, so it does not
    /// count.
    /// </summary>
    static bool HoldsReferences(Type type) =>
        Copier.StoredFields(type).Any(field => !Shares(field.FieldType) || !field.FieldType.IsValueType && !field.FieldType.IsSealed);

    /// <summary>
    /// The engine's own classes are sprites, fonts, materials and the like. The game marks its own, info records above all.
    /// </summary>
    static bool IsAsset(Type type) =>
        type.Assembly == typeof(ValueCopier).Assembly || type.IsDefined(typeof(SharedAttribute), true) || type == typeof(object);

    sealed class Shared : ValueCopier
    {
        public override object Copy(object value, CopyMap map) => value;
    }

    sealed class Nothing : ValueCopier
    {
        public override object? Copy(object value, CopyMap map) => null;
    }

    /// <summary>
    /// Gives the twin only while the map is copying the tree that holds the entity; any other
    /// entity is returned itself.
    /// </summary>
    sealed class OfEntity : ValueCopier
    {
        public override object? Copy(object value, CopyMap map) => map.Redirect((Entity)value);
    }

    sealed class OfItself(Type type) : ValueCopier
    {
        public override object Copy(object value, CopyMap map)
        {
            object copy = Activator.CreateInstance(type, nonPublic: true)!;
            Fill(value, copy, map);
            return copy;
        }

        public override void Fill(object original, object copy, CopyMap map) => ((ICopiesItself)copy).TakeFrom(original, map);
    }

    /// <summary>
    /// Without a Fill of its own, a read-only array field of an entity keeps the array that the
    /// constructor made.
    /// </summary>
    sealed class OfArray<T> : ValueCopier
    {
        public override object Copy(object value, CopyMap map)
        {
            var original = (T[])value;
            // Clone takes all items at once, which is enough when none of them needs the map.
            if (Shares(typeof(T))) return original.Clone();
            var copy = new T[original.Length];
            for (int i = 0; i < copy.Length; i++) copy[i] = (T)map.Copy(original[i])!;
            return copy;
        }
    }

    sealed class OfList<T> : ValueCopier
    {
        public override object Copy(object value, CopyMap map)
        {
            var copy = new List<T>(((List<T>)value).Count);
            Fill(value, copy, map);
            return copy;
        }

        public override void Fill(object original, object copy, CopyMap map)
        {
            var list = (List<T>)copy;
            // Removes what the constructor put in: with 3 default items and 5 in the original, the
            // copy ends with 5 and not 8.
            list.Clear();
            if (Shares(typeof(T))) list.AddRange((List<T>)original);
            else foreach (var item in (List<T>)original) list.Add((T)map.Copy(item)!);
        }
    }

    sealed class OfSet<T> : ValueCopier
    {
        public override object Copy(object value, CopyMap map)
        {
            // The comparer is taken over, so the copy finds the same items equal.
            var copy = new HashSet<T>(((HashSet<T>)value).Comparer);
            Fill(value, copy, map);
            return copy;
        }

        public override void Fill(object original, object copy, CopyMap map)
        {
            var set = (HashSet<T>)copy;
            set.Clear();
            // Added one by one, since a redirected entity or a copied record can have another hash
            // than its original.
            foreach (var item in (HashSet<T>)original) set.Add((T)map.Copy(item)!);
        }
    }

    sealed class OfMap<TMap, TKey, TValue> : ValueCopier where TMap : IDictionary<TKey, TValue>, new()
    {
        public override object Copy(object value, CopyMap map)
        {
            var copy = new TMap();
            Fill(value, copy, map);
            return copy;
        }

        public override void Fill(object original, object copy, CopyMap map)
        {
            var target = (TMap)copy;
            target.Clear();
            // Keys go through the map too. Items are added in the order of the original, which an
            // OrderedDictionary keeps.
            foreach (var (key, value) in (TMap)original) target.Add((TKey)map.Copy(key)!, (TValue)map.Copy(value)!);
        }
    }

    /// <summary>Marked records and structures, field by field.</summary>
    sealed class OfRecord(Type type) : ValueCopier
    {
        const BindingFlags AnyConstructor = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

        /// <summary>
        /// Null for structures and for classes without a parameterless constructor. Copy then makes
        /// the object without running any constructor, so fields that are not stored stay zero or
        /// null.
        /// </summary>
        readonly ConstructorInfo? constructor = type.IsValueType ? null : type.GetConstructor(AnyConstructor, []);

        public override object Copy(object value, CopyMap map)
        {
            // Structures are left out, for they arrive in a box that says nothing about identity.
            if (!type.IsValueType && map.TryGetRecord(value, out object? known)) return known!;
            object copy = constructor == null ? RuntimeHelpers.GetUninitializedObject(type) : constructor.Invoke(null);
            // Must come before Fill. If record A holds B and B holds A, copying B asks for A again
            // and finds the copy begun here; otherwise the two would call each other without end.
            if (!type.IsValueType) map.AddRecord(value, copy);
            Fill(value, copy, map);
            return copy;
        }

        public override void Fill(object original, object copy, CopyMap map) => Copier.For(type).Copy(original, copy, map);
    }
}

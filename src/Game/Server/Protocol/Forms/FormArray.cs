using System.Collections;

namespace Mirelglow;

/// <summary>A list of a form. It shares its JSON array: both see every change.</summary>
public sealed class FormArray(JsonArray array) : IEnumerable<FormValue?>
{
    public FormArray() : this([]) { }

    public int Length => array.Count;

    /// <summary>None for an empty place.</summary>
    public FormValue? this[int index]
    {
        get => array[index].Kind == JsonKind.Null ? null : new FormValue(array[index]) { Parent = new FormValue(this) };
        set => array[index] = value?.GetInternal() ?? JsonValue.Null;
    }

    public void Add(FormValue? value) => array.Add(value?.GetInternal());
    public void Remove(int index) => array.RemoveAt(index);
    public void Clear() => array.Clear();
    public JsonArray GetInternal() => array;

    public IEnumerator<FormValue?> GetEnumerator()
    {
        for (int i = 0; i < Length; i++) yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

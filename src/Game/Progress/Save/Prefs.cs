/*
 * Maps each PrefsKind to an entry in Store under the enum member's name, so renaming a member
 * loses what was stored under it. Setters change Store only; Save asks FrameSave for a write at
 * the end of the frame, and several requests in one frame lead to one write. Texts can also be
 * encrypted or kept apart by game version.
 */
using System.Diagnostics.CodeAnalysis;

namespace Mirelglow;

/// <summary>Typed access to the stored settings. Writers call <see cref="Save"/> when they are done.</summary>
public static class Prefs
{
    public static int GetInt(PrefsKind key, int _default) => Store.Get(EnumText.Name(key), _default);
    public static float GetFloat(PrefsKind key, float _default) => Store.Get(EnumText.Name(key), _default);
    public static void SetInt(PrefsKind key, int value) => Store.Set(EnumText.Name(key), value);
    public static void SetFloat(PrefsKind key, float value) => Store.Set(EnumText.Name(key), value);

    public static string GetKey(PrefsKind key, bool byVersion) => byVersion ? EnumText.Name(key) + The.config.Version : EnumText.Name(key);

    /// <summary>None when a protected text can't be read any more.</summary>
    [return: NotNullIfNotNull(nameof(_default))]
    public static string? GetString(PrefsKind key, string? _default) => Store.Get(EnumText.Name(key), _default);

    /// <inheritdoc cref="GetString(PrefsKind, string?)"/>
    public static string? GetString(PrefsKind key, string? _default, bool protect, bool byVersion = false)
    {
        string? text = Store.Get(GetKey(key, byVersion), _default);
        // A null or empty text skips decryption. The flags must match those given to SetString:
        // protect decides the decoding, byVersion the key.
        return protect && !string.IsNullOrEmpty(text) ? Encryption.DecryptLocalAuto(text) : text;
    }

    public static void SetString(PrefsKind key, string value, bool protect = false, bool byVersion = false) =>
        Store.Set(GetKey(key, byVersion), protect ? Encryption.EncryptLocal(value) : value);

    public static void DeleteKey(PrefsKind key) => Store.Delete(EnumText.Name(key));
    public static void Save() => FrameSave.Ask();
}

/*
 * Member names select text columns and flag sprites; numeric order decides the next language.
 */
namespace Mirelglow;

public enum Language
{
    None = 0,
    /// <summary>
    /// GetAllLanguages keeps only greater values.
    /// </summary>
    All = 1,
    English = 2,
    Russian = 3,
    Chinese = 4,
    Latvian = 5,
    Spanish = 6,
    Japanese = 7,
    Korean = 8,
    Dutch = 9,
    French = 10,
    German = 11,
    Persian = 12,
    Polish = 13,
    Italian = 14,
    Portuguese = 15,
}

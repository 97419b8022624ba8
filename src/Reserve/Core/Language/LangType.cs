/*
 * Fixes the language codes as constants and decides which values count as the default: null, the
 * empty text, cn and cn1.
 */
namespace Kelto.Module;

/// <summary>Language codes of the server's notices.</summary>
public static class LangType
{
    public const string cn = "cn";
    public const string cn1 = "cn1";
    public const string en = "en";
    public const string th = "th";
    public const string tc = "tc";
    public const string jp = "jp";
    public const string ko = "ko";
    public const string vi = "vi";

    public static bool IsDefault(string? lang) => lang is null or "" or cn or cn1;
}

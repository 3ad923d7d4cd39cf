namespace VelModule.Utility;

public static class StringExtension
{
    /// <summary>The name of a bundle where it can't have a "/".</summary>
    public static string ChangeForbiddenChar(this string bundleName) => bundleName.Replace('/', '|');
}

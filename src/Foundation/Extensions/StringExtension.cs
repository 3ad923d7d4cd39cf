namespace VelModule.Utility;

public static class StringExtension
{
    /// <summary>Replaces "/" with "|" in a bundle's name, because names in databases and file names can't contain "/".</summary>
    public static string ChangeForbiddenChar(this string bundleName) => bundleName.Replace('/', '|');
}

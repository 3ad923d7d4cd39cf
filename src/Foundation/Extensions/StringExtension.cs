namespace VelModule.Utility;

public static class StringExtension
{
    /// <summary>Replaces "/" in a bundle's name, because databases and file names can't contain it.</summary>
    public static string ChangeForbiddenChar(this string bundleName) => bundleName.Replace('/', '|');
}

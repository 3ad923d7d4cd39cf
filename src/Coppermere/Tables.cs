using Custom;

namespace Coppermere;

/// <summary>Where the tables of testers go: beside the project's other products, or where the program was started.</summary>
internal static class Tables
{
    public static string Folder { get; } =
        Path.GetFullPath(Path.Combine(LevelFolder.OfProject()?.Path is { } levels ? Path.Combine(levels, "..", "artifacts") : ".", "tables"));
}

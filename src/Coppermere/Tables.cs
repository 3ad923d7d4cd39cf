using Custom;

namespace Coppermere;

/// <summary>Folder for the testers' tables: next to the project's build results, or where the program was started.</summary>
internal static class Tables
{
    public static string Folder { get; } =
        Path.GetFullPath(Path.Combine(LevelFolder.OfProject()?.Path is { } levels ? Path.Combine(levels, "..", "artifacts") : ".", "tables"));
}

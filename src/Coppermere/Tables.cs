using Custom;

namespace Coppermere;

/// <summary>
/// Folder for the tables that the testers' tools read and write. It is in the project's folder "artifacts" or, without a project, in the current folder.
/// </summary>
internal static class Tables
{
    public static string Folder { get; } =
        Path.GetFullPath(Path.Combine(LevelFolder.OfProject()?.Path is { } levels ? Path.Combine(levels, "..", "artifacts") : ".", "tables"));
}

using System.Globalization;
using Coppermere.Stage;
using Custom;
using Dovudaz.View;

namespace Coppermere;

/// <summary>Which levels shall be edited.</summary>
internal sealed record EditorStart(LevelFolder Folder, int Level)
{
    private const string Option = "--editor";

    public static bool IsAskedFor(string[] args) => args.Contains(Option);

    public void Open(World world) => world.Scenes.Active.Root.Add(new EditView(new EditViewInitializer(), Folder, Level).Thing);

    /// <summary>Null: nobody asks for it, or its levels aren't there. "--editor 42" edits the project's own levels, "--editor FOLDER" those of a folder.</summary>
    public static EditorStart? Read(string[] args)
    {
        if (!IsAskedFor(args)) return null;
        var value = args.SkipWhile(arg => arg != Option).Skip(1).FirstOrDefault() ?? "1";
        if (int.TryParse(value, CultureInfo.InvariantCulture, out var level)) return LevelFolder.OfProject() is { } own ? new(own, Math.Max(1, level)) : null;
        return Directory.Exists(value) ? new(LevelFolder.At(value), 1) : null;
    }
}

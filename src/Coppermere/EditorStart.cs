using System.Globalization;
using Coppermere.Stage;
using Custom;
using Dovudaz.View;
using VelModule.Probeboard;

namespace Coppermere;

/// <summary>Folder and number of the level with which the editor opens.</summary>
internal sealed record EditorStart(LevelFolder Folder, int Level)
{
    private const string Option = "--editor";

    public static bool IsRequested(string[] args) => args.Contains(Option);

    public void Open(World world)
    {
        ProbeboardManager.Instance.ActivateGestureDetector(false); // the right mouse button erases, instead of opening the testers' panel
        world.Scenes.Active.Root.Add(new EditView(new EditViewInitializer(), Folder, Level).Thing);
    }

    /// <summary>
    /// Reads the option "--editor". Null if the option is missing, or if there are no levels. "--editor 42" opens level 42 of the project, and
    /// "--editor FOLDER" the levels of a folder. Without a value, the editor opens the last edited level.
    /// </summary>
    public static EditorStart? Read(string[] args)
    {
        if (!IsRequested(args)) return null;
        var value = args.SkipWhile(arg => arg != Option).Skip(1).FirstOrDefault() ?? "";
        if (value.StartsWith('-')) value = ""; // another option, such as "--log"
        var hasNumber = int.TryParse(value, CultureInfo.InvariantCulture, out var level);
        var folder = hasNumber ? LevelFolder.OfProject()
            : value.Length == 0 ? LevelFileManager.LastFolder ?? LevelFolder.OfProject()
            : Directory.Exists(value) ? LevelFolder.At(value) : null;
        if (folder is null) return null;
        var last = LevelFileManager.LastLevelIndex;
        return new(folder, hasNumber ? Math.Max(1, level) : folder.Has(last) ? last : 1);
    }
}

using VelModule.HotKeyView;

namespace VelModule.Probeboard;

/// <summary>Saves screenshots to a folder, under a given name or numbered.</summary>
public sealed class ScreenShotManager : IHotKeyOwner
{
    private int _screenShotNumber;

    public static ScreenShotManager Instance => Singleton<ScreenShotManager>.Instance;

    public string DefaultPath { get; set; } = "GameScreenShot";

    public IEnumerable<HotKeyBinding> HotKeys => [new("Take a picture", () => TakeScreenShot(), Key.P, Key.LeftAlt) { IsCommon = true, IsForPopups = true }];

    /// <param name="customFileName">Without extension; may contain subfolders. Names that lead out of the folder throw an exception.</param>
    public void TakeScreenShot(string? customFileName = null)
    {
        if (World.Current.SavePicture is not { } save) return;
        var file = string.IsNullOrEmpty(customFileName) ? NextFile() : FileOf(customFileName);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        MessageBoxAnim.Clear(); // removes the message about the previous screenshot, which would be visible on this one
        save(file);
        Debugger.Info($"ScreenShot Success!! {file}");
        MessageBoxAnim.Show($"Kept as {Path.GetRelativePath(Path.Combine(DefaultPath, ".."), file)}");
    }

    private string NextFile()
    {
        while (File.Exists(FileOf($"{_screenShotNumber}"))) _screenShotNumber++;
        return FileOf($"{_screenShotNumber}");
    }

    private string FileOf(string name)
    {
        var file = Path.GetFullPath(Path.Combine(DefaultPath, name + ".png"));
        return file.StartsWith(Path.GetFullPath(DefaultPath) + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? file
            : throw new ArgumentException($"The screenshot {name} would be outside {DefaultPath}.");
    }
}

using VelModule.HotKeyView;

namespace VelModule.Probeboard;

/// <summary>Keeps what a tester sees as pictures in a folder: under a name, or numbered.</summary>
public sealed class ScreenShotManager : IHotKeyOwner
{
    private int _screenShotNumber;

    public static ScreenShotManager Instance => Singleton<ScreenShotManager>.Instance;

    public string DefaultPath { get; set; } = "GameScreenShot";

    public IEnumerable<HotKeyBinding> HotKeys => [new("Take a picture", () => TakeScreenShot(), Key.P, Key.LeftAlt) { IsCommon = true, IsForPopups = true }];

    /// <param name="customFileName">Without its ending; a "/" in it leads into a folder. Whatever it says, the file stays in ours.</param>
    public void TakeScreenShot(string? customFileName = null)
    {
        if (World.Current.SavePicture is not { } save) return;
        var file = string.IsNullOrEmpty(customFileName) ? NextFile() : FileOf(customFileName);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        MessageBoxAnim.Clear(); // what tells of the last picture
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
            : throw new ArgumentException($"{name} leads out of the folder.");
    }
}

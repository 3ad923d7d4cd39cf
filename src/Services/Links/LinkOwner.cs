using System.ComponentModel;
using System.Diagnostics;
using Microsoft.Win32;
using Tarnwick;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace VovUzorudid.DeepLink;

/// <summary>Tells the system that the game's own links open it. Nothing is written there before the player wants that.</summary>
/// <param name="folder">The folder in which a Linux desktop looks for programs.</param>
/// <param name="command">Opens the game: its file, or another one and what that has to be told.</param>
public sealed class LinkOwner(string folder, params IReadOnlyList<string> command)
{
    private const string WishKey = "Links.open";
    private const string Name = "coppermere-match3-links.desktop";

    /// <summary>Who is told of the player's wish; nobody but in the game itself.</summary>
    public static LinkOwner? Current
    {
        get => GameLoop.Current.The<State>().Owner;
        set => GameLoop.Current.The<State>().Owner = value;
    }

    public static bool IsWished
    {
        get => Preferences.Current.GetInt(WishKey) == 1;
        set
        {
            Remember.Set(WishKey, value);
            Current?.Set(value);
        }
    }

    /// <summary>A Mac only believes a program that was installed.</summary>
    public static bool IsPossible => OperatingSystem.IsLinux() || OperatingSystem.IsWindows();

    private string DesktopFile => Path.Combine(folder, Name);

    /// <summary>May be called with each start: the game may lie elsewhere since.</summary>
    public void Set(bool isOn) => Guarded.Call(isOn, on =>
    {
        if (OperatingSystem.IsWindows()) WriteRegistry(on);
        else if (OperatingSystem.IsLinux()) WriteDesktopFile(on);
    });

    private void WriteDesktopFile(bool isOn)
    {
        var text = isOn
            ? $"[Desktop Entry]\nType=Application\nName={PlatformContext.AppDisplayName}\nExec={string.Join(' ', command.Select(Quote))} %u\n"
                + $"NoDisplay=true\nMimeType=x-scheme-handler/{DeepLinkConstant.CurrentScheme};\n"
            : null;
        if (text == (File.Exists(DesktopFile) ? File.ReadAllText(DesktopFile) : null)) return;
        if (text is null)
        {
            File.Delete(DesktopFile);
        }
        else
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(DesktopFile, text);
        }

        try
        {
            using var listing = Process.Start(new ProcessStartInfo("update-desktop-database", [folder]));
        }
        catch (Win32Exception error) // some desktops have no such program, and look by themselves
        {
            Debugger.Info($"update-desktop-database: {error.Message}");
        }
    }

    // Read twice: as a text, and as a command.
    private static string Quote(string path) =>
        $"\"{string.Concat(path.Select(letter => letter switch { '\\' => @"\\\\", '"' or '`' or '$' => @"\\" + letter, '%' => "%%", _ => $"{letter}" }))}\"";

    [System.Runtime.Versioning.SupportedOSPlatform("windows")]
    private void WriteRegistry(bool isOn)
    {
        var path = $@"Software\Classes\{DeepLinkConstant.CurrentScheme}";
        if (!isOn)
        {
            Registry.CurrentUser.DeleteSubKeyTree(path, throwOnMissingSubKey: false);
            return;
        }

        using var scheme = Registry.CurrentUser.CreateSubKey(path);
        scheme.SetValue("", $"URL:{PlatformContext.AppDisplayName}");
        scheme.SetValue("URL Protocol", "");
        using var opening = scheme.CreateSubKey(@"shell\open\command");
        opening.SetValue("", string.Join(' ', command.Select(part => part.Replace("%", "%%")).Append("%1").Select(part => $"\"{part}\"")));
    }

    private sealed class State
    {
        public LinkOwner? Owner { get; set; }
    }
}

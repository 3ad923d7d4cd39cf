using System.ComponentModel;
using System.Diagnostics;
using Microsoft.Win32;
using Tarnwick;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace VovUzorudid.DeepLink;

/// <summary>Registers the game in the system as the handler of its own links. Writes nothing until the player switches this on.</summary>
/// <param name="folder">Folder with the desktop entries of a Linux desktop.</param>
/// <param name="command">Command that starts the game, with its arguments.</param>
public sealed class LinkRegistration(string folder, params IReadOnlyList<string> command)
{
    private const string IsEnabledKey = "Links.open";
    private const string Name = "coppermere-match3-links.desktop";

    /// <summary>Registration that the player can switch on in the settings. Null outside the real game, for example in tests.</summary>
    public static LinkRegistration? Current
    {
        get => GameLoop.Current.GetSingleton<State>().Registration;
        set => GameLoop.Current.GetSingleton<State>().Registration = value;
    }

    public static bool IsEnabled
    {
        get => Preferences.Current.GetInt(IsEnabledKey) == 1;
        set
        {
            PreferenceSaver.Set(IsEnabledKey, value);
            Current?.Set(value);
        }
    }

    /// <summary>False on macOS, where only installed apps can handle links.</summary>
    public static bool IsPossible => OperatingSystem.IsLinux() || OperatingSystem.IsWindows();

    private string DesktopFile => Path.Combine(folder, Name);

    /// <summary>Registers the game, or removes the registration. Can be called at every start, to update the game's path.</summary>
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
            using var process = Process.Start(new ProcessStartInfo("update-desktop-database", [folder]));
        }
        catch (Win32Exception error) // desktops without this program notice the new file by themselves
        {
            Debugger.Info($"update-desktop-database: {error.Message}");
        }
    }

    // Escapes twice, because desktop entries are parsed first as a text and then as a command.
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
        using var openCommand = scheme.CreateSubKey(@"shell\open\command");
        openCommand.SetValue("", string.Join(' ', command.Select(part => part.Replace("%", "%%")).Append("%1").Select(part => $"\"{part}\"")));
    }

    private sealed class State
    {
        public LinkRegistration? Registration { get; set; }
    }
}

using System.Globalization;
using Tarnwick;

namespace Coppermere.Player;

/// <summary>The player's name and ID, as other players see them.</summary>
public static class UserManager
{
    public const int MaxNameLength = 20; // longer names don't fit on the screen

    internal const string NameKey = "USER_MANAGER_NAME";
    internal const string IdKey = "USER_MANAGER_ID";

    private const string IsDeviceIdTakenKey = "IS_DEVICE_ID_TAKEN"; // not part of the saved game

    /// <summary>The player's name. It is random until the player chooses a name.</summary>
    public static string UserName
    {
        get
        {
            if (Preferences.Current.GetString(NameKey) is { Length: > 0 } chosen) return chosen;
            var name = string.Create(CultureInfo.InvariantCulture, $"Player{Random.Shared.Next(100, 10_000):0000}");
            PreferenceSaver.Set(NameKey, name);
            return name;
        }
        set
        {
            PreferenceSaver.Set(NameKey, value);
            foreach (var ranking in Rankings.All) Guarded.Call(ranking, _ => ranking.WriteName(value));
        }
    }

    /// <summary>Removes everything but letters and digits from another player's name, because it may have been edited by hand.</summary>
    public static string CleanName(string text) => string.Concat(text.Where(char.IsAsciiLetterOrDigit).Take(MaxNameLength));

    /// <summary>
    /// Returns the player's ID in competitions, which is part of the saved game. The first player on a device gets the device's ID, and others
    /// get random ones, so that they can compete with each other.
    /// </summary>
    public static string GetMyUserId()
    {
        var id = Preferences.Current.GetString(IdKey);
        if (id.Length == 0)
        {
            id = PreferencesHelper.GetBool(IsDeviceIdTakenKey) ? $"{Guid.NewGuid():N}" : Profile.VID;
            Preferences.Current.SetString(IdKey, id);
        }
        PreferencesHelper.SetBool(IsDeviceIdTakenKey, true); // even if the ID was stored before: earlier versions didn't store this mark
        return id;
    }
}

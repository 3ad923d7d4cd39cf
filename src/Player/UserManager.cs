using System.Globalization;
using Tarnwick;

namespace Coppermere.Player;

/// <summary>What others call the player.</summary>
public static class UserManager
{
    public const int LongestName = 20; // that has room

    internal const string NameKey = "USER_MANAGER_NAME";
    internal const string IdKey = "USER_MANAGER_ID";

    /// <summary>A number, until he chooses another one.</summary>
    public static string UserName
    {
        get
        {
            if (Preferences.Current.GetString(NameKey) is { Length: > 0 } chosen) return chosen;
            var name = string.Create(CultureInfo.InvariantCulture, $"Player{Random.Shared.Next(100, 10_000):0000}");
            Remember.Set(NameKey, name);
            return name;
        }
        set
        {
            Remember.Set(NameKey, value);
            foreach (var ranking in Rankings.All) Guarded.Call(ranking, one => one.WriteName(value));
        }
    }

    /// <summary>What somebody else is called. He may have written it himself: a name is letters and digits, whatever stands there.</summary>
    public static string ReadName(string text) => string.Concat(text.Where(char.IsAsciiLetterOrDigit).Take(LongestName));

    /// <summary>By which competitions know him: that of the computer on which he has joined the first one, wherever his game goes from there.</summary>
    public static string GetMyUserId()
    {
        if (Preferences.Current.GetString(IdKey) is { Length: > 0 } id) return id;
        Preferences.Current.SetString(IdKey, Profile.VID);
        return Profile.VID;
    }
}

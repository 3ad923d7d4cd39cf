using System.Globalization;

namespace Coppermere.Player;

/// <summary>What others call the player.</summary>
public static class UserManager
{
    private const string NameKey = "USER_MANAGER_NAME";

    /// <summary>A number, until he chooses another one.</summary>
    public static string UserName
    {
        get
        {
            if (Preferences.Current.GetString(NameKey) is { Length: > 0 } name) return name;
            return UserName = string.Create(CultureInfo.InvariantCulture, $"Player{Random.Shared.Next(100, 10_000):0000}");
        }
        set
        {
            Preferences.Current.SetString(NameKey, value);
            Preferences.Current.Save();
            Rankings.ForEach(ranking => ranking.WriteName(value));
        }
    }
}

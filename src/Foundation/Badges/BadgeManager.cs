using System.Globalization;
using Coppermere.Loop;
using Coppermere.Storage;

namespace VelModule.Badge;

/// <summary>
/// Badges on buttons that have something new for the player. Each has a path such as "events/spin/free", and a button counts the badges at
/// and below its own path. Paths with an empty segment are ignored.
/// </summary>
public sealed class BadgeManager
{
    private const string SavedTypesKey = "badgeSavedKeys";
    private const string SavedPathsKey = "badgePath_"; // key of the saved paths, followed by the number of the badge type
    private const char Separator = '|';

    private readonly Dictionary<int, Dictionary<string, bool>> _badges = []; // badges by type number and path; true if Save() stores the badge

    /// <summary>Raised by <see cref="UpdateAllBadges"/>. Badge views also refresh by themselves now and then.</summary>
    public event Action? Changed;

    public static BadgeManager Instance => GameLoop.Current.GetSingleton<BadgeManager>();

    /// <param name="type">Badges of different types are counted separately.</param>
    /// <param name="path">Badges at its parent paths are removed, because only the deepest paths count.</param>
    /// <param name="saveBadge">Whether <see cref="Save"/> stores this badge.</param>
    public void AddBadge(BadgeType type, string path, bool saveBadge = false, bool excuteSave = false)
    {
        if (!IsValid(path)) return;
        var badges = BadgesOf(type.Val);
        foreach (var parent in badges.Keys.Where(badge => IsAtOrBelow(path, badge)).ToArray()) badges.Remove(parent);
        if (!HasBadge(type, path)) badges.Add(path, saveBadge);
        else if (badges.ContainsKey(path)) badges[path] = saveBadge;
        if (excuteSave) Save();
    }

    /// <summary>Removes the badges at and below a path.</summary>
    public void RemoveBadge(BadgeType type, string path, bool excuteSave = false)
    {
        var badges = BadgesOf(type.Val);
        foreach (var badge in badges.Keys.Where(badge => IsAtOrBelow(badge, path)).ToArray()) badges.Remove(badge);
        if (excuteSave) Save();
    }

    /// <summary>Removes the badges at and below a path. The parent path keeps a badge: if none is left there, it gets a new one.</summary>
    public void ClearAllBadge(BadgeType type, string path, bool excuteSave = false)
    {
        if (!HasBadge(type, path)) return;
        RemoveBadge(type, path);
        if (path.LastIndexOf('/') is > 0 and var end && !HasBadge(type, path[..end])) AddBadge(type, path[..end]);
        if (excuteSave) Save();
    }

    /// <summary>Removes all badges from memory. <see cref="Load"/> restores the saved ones.</summary>
    public void Clear() => _badges.Clear();

    public void UpdateAllBadges() => Changed?.Invoke();

    public bool HasBadge(BadgeType type, string path) => GetLastNodesCount(type, path) > 0;

    /// <summary>Number of badges at and below a path.</summary>
    public int GetLastNodesCount(BadgeType type, string path)
    {
        var count = 0;
        foreach (var badge in BadgesOf(type.Val).Keys)
            if (IsAtOrBelow(badge, path)) count++;
        return count;
    }

    public void Save()
    {
        foreach (var type in SavedTypes()) Preferences.Current.DeleteKey(SavedPathsKey + type);
        var saved = _badges.Select(type => (Type: $"{type.Key}", Paths: type.Value.Where(badge => badge.Value).Select(badge => badge.Key).ToArray()))
            .Where(type => type.Paths.Length > 0).ToArray();
        foreach (var (type, paths) in saved) Preferences.Current.SetString(SavedPathsKey + type, string.Join(Separator, paths));
        PreferenceSaver.Set(SavedTypesKey, string.Join(Separator, saved.Select(type => type.Type)));
    }

    /// <summary>Replaces all badges with the saved ones.</summary>
    public void Load()
    {
        Clear();
        foreach (var type in SavedTypes())
            foreach (var path in Preferences.Current.GetString(SavedPathsKey + type).Split(Separator))
                AddBadge(new(int.Parse(type, CultureInfo.InvariantCulture), ""), path, saveBadge: true);
    }

    private static IEnumerable<string> SavedTypes() =>
        Preferences.Current.GetString(SavedTypesKey).Split(Separator).Where(type => int.TryParse(type, CultureInfo.InvariantCulture, out _));

    private static bool IsValid(string path) => !path.Split('/').Any(string.IsNullOrWhiteSpace);

    private static bool IsAtOrBelow(string path, string parent) =>
        path.StartsWith(parent, StringComparison.Ordinal) && (path.Length == parent.Length || path[parent.Length] == '/');

    private Dictionary<string, bool> BadgesOf(int type)
    {
        if (!_badges.TryGetValue(type, out var badges)) _badges.Add(type, badges = []);
        return badges;
    }
}

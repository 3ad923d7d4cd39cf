using System.Globalization;
using Coppermere.Loop;
using Coppermere.Storage;

namespace VelModule.Badge;

/// <summary>
/// Remembers what waits for the player, as badges with paths such as "events/spin/free". A button shows how many lie under
/// the path for which it stands. Paths with an empty piece name nothing.
/// </summary>
public sealed class BadgeManager
{
    private const string SavedTypesKey = "badgeSavedKeys";
    private const string SavedPathsKey = "badgePath_"; // and the type's number
    private const char Separator = '|';

    private readonly Dictionary<int, Dictionary<string, bool>> _badges = []; // of each type: their paths, and whether they outlive the process

    /// <summary>Tells those who show badges. They also look now and then by themselves.</summary>
    public event Action? Changed;

    public static BadgeManager Instance => GameLoop.Current.The<BadgeManager>();

    /// <param name="type">Badges of one type know nothing of the others.</param>
    /// <param name="path">Whatever lies above it is no badge of its own any more.</param>
    /// <param name="saveBadge">It is among those that <see cref="Save"/> writes.</param>
    /// <param name="excuteSave">They are written at once.</param>
    public void AddBadge(BadgeType type, string path, bool saveBadge = false, bool excuteSave = false)
    {
        if (!IsValid(path)) return;
        var badges = Of(type.Val);
        foreach (var above in badges.Keys.Where(badge => Lies(path, under: badge)).ToArray()) badges.Remove(above);
        if (!HasBadge(type, path)) badges.Add(path, saveBadge);
        else if (badges.ContainsKey(path)) badges[path] = saveBadge;
        if (excuteSave) Save();
    }

    /// <summary>Takes away all that lies below it, too. Nothing stays above it that has no other badge.</summary>
    public void RemoveBadge(BadgeType type, string path, bool excuteSave = false)
    {
        var badges = Of(type.Val);
        foreach (var badge in badges.Keys.Where(badge => Lies(badge, under: path)).ToArray()) badges.Remove(badge);
        if (excuteSave) Save();
    }

    /// <summary>Takes away all that lies below it, too. What lies right above it stays, and counts as a badge itself where it has no other.</summary>
    public void ClearAllBadge(BadgeType type, string path, bool excuteSave = false)
    {
        if (!HasBadge(type, path)) return;
        RemoveBadge(type, path);
        if (path.LastIndexOf('/') is > 0 and var end && !HasBadge(type, path[..end])) AddBadge(type, path[..end]);
        if (excuteSave) Save();
    }

    /// <summary>There are none any more. Those that were saved can be loaded again.</summary>
    public void Clear() => _badges.Clear();

    /// <summary>Whoever shows badges does so anew.</summary>
    public void UpdateAllBadges() => Changed?.Invoke();

    public bool HasBadge(BadgeType type, string path) => GetLastNodesCount(type, path) > 0;

    /// <summary>How many badges there are at a path and below.</summary>
    public int GetLastNodesCount(BadgeType type, string path)
    {
        var count = 0;
        foreach (var badge in Of(type.Val).Keys)
            if (Lies(badge, under: path)) count++;
        return count;
    }

    public void Save()
    {
        foreach (var type in SavedTypes()) Preferences.Current.DeleteKey(SavedPathsKey + type);
        var saved = _badges.Select(type => (Type: $"{type.Key}", Paths: type.Value.Where(badge => badge.Value).Select(badge => badge.Key).ToArray()))
            .Where(type => type.Paths.Length > 0).ToArray();
        foreach (var (type, paths) in saved) Preferences.Current.SetString(SavedPathsKey + type, string.Join(Separator, paths));
        Remember.Set(SavedTypesKey, string.Join(Separator, saved.Select(type => type.Type)));
    }

    /// <summary>Puts the saved badges in the place of all others.</summary>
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

    private static bool Lies(string badge, string under) =>
        badge.StartsWith(under, StringComparison.Ordinal) && (badge.Length == under.Length || badge[under.Length] == '/');

    private Dictionary<string, bool> Of(int type)
    {
        if (!_badges.TryGetValue(type, out var badges)) _badges.Add(type, badges = []);
        return badges;
    }
}

namespace Custom;

/// <summary>What designers call what lies on a board.</summary>
internal static class EntityNames
{
    /// <summary>With its colour and the hits that it takes, where it has any.</summary>
    public static string Of(Entity entity)
    {
        var name = $"{entity.Index}".Replace('_', ' ').ToLowerInvariant();
        name = char.ToUpperInvariant(name[0]) + name[1..];
        return entity is IDurability { Durability: > 1 and var hits } ? $"{name}, {hits} hits" : name;
    }
}

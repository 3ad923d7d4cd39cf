namespace VelModule.TeamRef;

/// <summary>Chest of a team, with the stars collected so far.</summary>
public sealed record TeamChest
{
    public string UId { get; init; } = "";
    public int Level { get; init; }
    public int TargetStarCount { get; init; }

    /// <summary>Total stars of all members.</summary>
    public int CurrStarCount { get; init; }

    /// <summary>Number of stars that each member has collected, by user id.</summary>
    public IReadOnlyDictionary<string, int> Users { get; init; } = new Dictionary<string, int>();

    public bool HasData => !string.IsNullOrWhiteSpace(UId);

    public bool IsOpenableChest => HasData && CurrStarCount >= TargetStarCount;

    /// <summary>Returns a copy with a new value from the database: a single field, or the whole record.</summary>
    public TeamChest Update(DataSnapshot snap) => snap.Key switch
    {
        "uid" => this with { UId = snap.ToStr() ?? "" },
        "curr_chest_level" => this with { Level = snap.ToInt32() },
        "target_star_count" => this with { TargetStarCount = snap.ToInt32() },
        "total_star_count" => this with { CurrStarCount = snap.ToInt32() },
        "members" => this with
        {
            Users = snap.Children.GroupBy(member => member.Child("user_id").ToStr() ?? "")
                .ToDictionary(member => member.Key, member => member.Last().Child("star_count").ToInt32()),
        },
        _ => snap.Children.Aggregate(this, (chest, child) => chest.Update(child)),
    };
}

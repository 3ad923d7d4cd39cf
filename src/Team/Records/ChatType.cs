namespace VelModule.TeamRef;

public enum ChatType
{
    None,
    Normal,

    /// <summary>News about the team.</summary>
    System,

    /// <summary>A member asks for lives. The text contains the ids of the players who have given one, separated by "|".</summary>
    HeartRequest,

    /// <summary>A player asks to join. The text contains the player's level.</summary>
    JoinRequest,

    /// <summary>Number of types; not used by messages.</summary>
    Max,
}

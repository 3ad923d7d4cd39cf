namespace VelModule.TeamRef;

public enum ChatType
{
    None,
    Normal,

    /// <summary>What has happened in the team.</summary>
    System,

    /// <summary>A member asks for lives. Its text names those who have given one, with "|" between them.</summary>
    HeartRequest,

    /// <summary>Somebody would like to join.</summary>
    JoinRequest,

    /// <summary>No message has this one.</summary>
    Max,
}

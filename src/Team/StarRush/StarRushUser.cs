namespace VelModule.TeamRef;

/// <summary>A player's row in a ranking table of the star rush.</summary>
public sealed record StarRushUser(
    int JoinIndex, string UserName, string UserId, int StarCount, string TeamId, string TeamName, int TeamBadge, long UpdateTime, bool IsRewarded)
{
    public StarRushUser(StarRushProtocol.StarRushUser user)
        : this(
            user.JoinIndex, user.UserName ?? "", user.UserId ?? "", user.StarCount, user.TeamId ?? "",
            user.TeamName ?? "", user.TeamBadge, user.UpdateTime, user.IsRewarded)
    {
    }

    /// <summary>Returns a copy with new values. A message without a player name leaves the name and the team unchanged.</summary>
    public StarRushUser Update(StarRushProtocol.StarRushUser user) => string.IsNullOrWhiteSpace(user.UserName)
        ? this with { JoinIndex = user.JoinIndex, StarCount = user.StarCount, UpdateTime = user.UpdateTime, IsRewarded = user.IsRewarded }
        : new(user);
}

namespace Custom;

/// <summary>Which level the play page opens.</summary>
public sealed record PlayPageParam(int OneBasedLevelIndex);

namespace Custom;

/// <summary>Which level the play page opens.</summary>
/// <param name="LevelIndex">Counted from 1.</param>
public sealed record PlayPageParam(int LevelIndex);

namespace Dovudaz;

/// <summary>Finds the move that is shown to a player who needs a hint.</summary>
public static class Hint
{
    private static readonly GetScoreBySimulationStrategy Simulation = new(dimension: 1);
    private static readonly IWeightStrategy Weights = new DefaultWeightStrategy();

    /// <summary>
    /// Leaves out moves that would waste a rainbow, unless there are no others. Of the rest, takes those with the highest priority, and returns
    /// the one that does most for the level's goals. Null if no move is possible.
    /// </summary>
    public static IInteraction? Find(PlayGameController session)
    {
        var moves = session.Initializer.InteractionStrategy.CreateInteractionInfos(session, session.CreateCurrentCameraBoardArea()).ToList();
        var bestPlainScore = new Lazy<int>(() => moves.Where(move => move is not MergeCondition).Select(move => ScoreOf(session, move)).DefaultIfEmpty().Max());
        var useful = moves.FindAll(move => !WastesRainbow(session, move, bestPlainScore));
        if (useful.Count == 0) useful = moves;
        var maxPriority = useful.Count == 0 ? 0 : useful.Max(move => move.Priority);
        useful.RemoveAll(move => move.Priority < maxPriority);
        return useful.Count < 2 ? useful.FirstOrDefault() : useful.MaxBy(move => ScoreOf(session, move));
    }

    private static int ScoreOf(PlayGameController session, IInteraction move)
    {
        var (score, board) = Simulation.GetScore(move, session, Weights);
        board.DestroySelf();
        return score;
    }

    /// <summary>
    /// Whether the move uses a rainbow on a color that no unfinished goal needs, and does little for the other goals: nothing, or less
    /// than two plain matches would.
    /// </summary>
    /// <param name="bestPlainScore">Score of the best plain match.</param>
    private static bool WastesRainbow(PlayGameController session, IInteraction move, Lazy<int> bestPlainScore)
    {
        if (move is not MergeCondition { MergeAbility: IRainbowByMergeAbility }) return false;
        var tiles = Array.ConvertAll(move.InputTiles, tile => session.Tiles[tile.Index]);
        if (Array.Find(tiles, tile => tile.Piece?.GetColor().IsReal == true) is not { Piece: { } fruit } fruitTile) return false;
        if (session.Missions.Exists(goal => goal?.IsValid(fruitTile, fruit) == true && goal.GetRemainCount(session) > 0)) return false;
        var gain = ScoreOf(session, move);
        return gain < Weights.MissionWeight || gain < 2 * bestPlainScore.Value;
    }
}

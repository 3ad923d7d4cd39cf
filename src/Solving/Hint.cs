namespace Dovudaz;

/// <summary>The move that is shown to a player who finds none.</summary>
public static class Hint
{
    private static readonly GetScoreBySimulationStrategy Trial = new(dimension: 1);
    private static readonly IWeightStrategy Weights = new DefaultWeightStrategy();

    /// <summary>Of the best kind of move the one that brings most of what is missing. Null when there is no move.</summary>
    public static IInteraction? Find(PlayGameController session)
    {
        var moves = session.Initializer.InteractionStrategy.CreateInteractionInfos(session, session.CreateCurrentCameraBoardArea()).ToList();
        var plain = new Lazy<int>(() => moves.Where(move => move is not MergeCondition).Select(move => Try(session, move)).DefaultIfEmpty().Max());
        var useful = moves.FindAll(move => !WastesRainbow(session, move, plain));
        if (useful.Count == 0) useful = moves;
        var best = useful.Count == 0 ? 0 : useful.Max(move => move.Priority);
        useful.RemoveAll(move => move.Priority < best);
        return useful.Count < 2 ? useful.FirstOrDefault() : useful.MaxBy(move => Try(session, move));
    }

    private static int Try(PlayGameController session, IInteraction move)
    {
        var (score, board) = Trial.GetScore(move, session, Weights);
        board.DestroySelf();
        return score;
    }

    /// <summary>It takes all fruits of a kind that nobody wants, or no longer, and brings nothing else, or less than two plain matches.</summary>
    /// <param name="plain">What the best of these brings.</param>
    private static bool WastesRainbow(PlayGameController session, IInteraction move, Lazy<int> plain)
    {
        if (move is not MergeCondition { MergeAbility: IRainbowByMergeAbility }) return false;
        var tiles = Array.ConvertAll(move.InputTiles, tile => session.Tiles[tile.Index]);
        if (Array.Find(tiles, tile => tile.Piece?.GetColor().IsReal == true) is not { Piece: { } fruit } place) return false;
        if (session.Missions.Exists(goal => goal?.IsValid(place, fruit) == true && goal.GetRemainCount(session) > 0)) return false;
        var gain = Try(session, move);
        return gain < Weights.MissionWeight || gain < 2 * plain.Value;
    }
}

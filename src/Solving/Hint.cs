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
        var useful = moves.FindAll(move => !WastesRainbow(session, move));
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

    /// <summary>It takes all fruits of a kind of which there are enough already, or which nobody asks for and nothing else comes of it.</summary>
    private static bool WastesRainbow(PlayGameController session, IInteraction move)
    {
        if (move is not MergeCondition { MergeAbility: IRainbowByMergeAbility }) return false;
        var tiles = Array.ConvertAll(move.InputTiles, tile => session.Tiles[tile.Index]);
        if (Array.Find(tiles, tile => tile.Piece?.GetColor().IsReal == true) is not { Piece: { } fruit } place) return false;
        var goals = session.Missions.FindAll(goal => goal?.IsValid(place, fruit) == true);
        return goals.Count == 0 ? Try(session, move) < Weights.MissionWeight : goals.TrueForAll(goal => goal!.GetRemainCount(session) <= 0);
    }
}

namespace Dovudaz;

/// <summary>
/// Estimates what a match does for the goals without trying it out: which wanted pieces it removes or hits, and whether
/// it lets a treasure fall. Of the special pieces, only a rainbow next to a wanted fruit gets a high score.
/// </summary>
public sealed class GetScoreAtSightStrategy : IScoreStrategy
{
    private const int WantedRainbowScore = 100; // a rainbow next to a wanted fruit scores more than any match can

    public int ClearScore => int.MaxValue;

    public (int Score, PlayGameController Board) GetScore(
        IInteraction interaction, PlayGameController controller, IWeightStrategy weightStrategy)
    {
        var goals = controller.Missions.OfType<Mission>().Where(goal => goal.GetRemainCount(controller) > 0).ToList();
        return (interaction switch
        {
            _ when !Array.TrueForAll(interaction.InputTiles, controller.IsInsideCurrentCamera) => -1,
            MatchInteraction match => 1 + match.MatchedTiles.Append(match.SelectedTile).Count(tile => Helps(tile, match)),
            MergeCondition { EntityIndex1: EntityIndex.NORMAL_PIECE } rainbow =>
                rainbow.MergeTiles.Any(tile => IsWanted(tile, tile.Piece!)) ? WantedRainbowScore : 1,
            _ => 0,
        }, controller);

        bool Helps(Tile tile, MatchInteraction match)
        {
            var leaving = tile == match.SelectedTile ? tile.Piece : null; // this piece is swapped with the matching piece, so the match doesn't hit it
            foreach (var entity in tile.Entities)
                if (entity != leaving && IsWanted(tile, entity)) return true;
            foreach (var neighbor in tile.AdjacentTiles)
                foreach (var entity in neighbor.Entities)
                    if (IsWanted(neighbor, entity) && IsHitByMatch(neighbor, entity, match.SelectedPiece!.GetColor())) return true;
            var piecesRise = tile.DropDirections.Contains(Direction.UP);
            for (var behind = piecesRise ? tile.Down : tile.Up; behind is not null; behind = piecesRise ? behind.Down : behind.Up)
                if (behind.GetEntity(EntityIndex.TREASURE_PIECE) is { } treasure && IsWanted(behind, treasure)) return true;
            return false;
        }

        bool IsWanted(Tile tile, Entity entity) => goals.Exists(goal => goal.IsValid(tile, entity));
    }

    private static bool IsHitByMatch(Tile tile, Entity wanted, ColorIndex color) => wanted switch
    {
        TurnOnPiece { Durability: < 1 } => false, // the match can't change a lantern that is already lit
        CapturePiece => Array.Exists(tile.Entities.ToArray(), cage => IsHitByMatch(cage, color)),
        _ => IsHitByMatch(wanted, color),
    };

    private static bool IsHitByMatch(Entity entity, ColorIndex color) =>
        entity.CanSplashHitByHitType(HitType.MATCH) && (entity.GetColor() == ColorIndex.NONE || entity.GetColor() == color);
}

/*
 * Converts pieces that lie on climber changers in random order, so chance decides which ones are
 * left over when the spawn limit ends the loop early. The climber created at the start only serves
 * to look up the spawn setting; the climbers that are placed come from Spawn.
 */
namespace Dovudaz;

/// <summary>Turns pieces on climber changers into climbers, up to the limit of the level's spawn setting.</summary>
public class ClimberChangePieceStrategy : IClimberChangeStrategy
{
    public virtual List<Task> ChangeClimbers(IPlayGameController controller)
    {
        List<Task> changes = [];
        if (controller.CreateEntity(EntityIndex.CLIMBER_PIECE) is not { } climber
            || controller.GetSpawnPieceGlobalSetting(climber) is not { } setting) return changes;

        foreach (var tile in controller.PlayingTiles.FindAll(CanChange).Shuffle(controller.Random))
        {
            if (!setting.CanSpawn(controller)) break;
            changes.Add(Change(controller, tile, setting.Spawn(controller)));
        }

        return changes;
    }

    protected virtual bool IsChangablePiece(Entity piece) => piece.Index == EntityIndex.NORMAL_PIECE;

    private bool CanChange(Tile tile) => !tile.IsLocked() && tile.HasEntity(EntityIndex.CLIMBER_CHANGER)
        && !tile.PreventClimberChange() && tile.Piece is { } piece && IsChangablePiece(piece);

    private static async Task Change(IPlayGameController controller, Tile tile, Entity climber)
    {
        // Everything up to the first await runs synchronously, so the piece is replaced and the
        // tile locked before the loop looks at the next tile. The lock lasts until the animation
        // ends.
        tile.DestroyEntityWithAbility(controller, tile.Piece, HitType.NONE);
        tile.SetEntity(climber);
        tile.Lock();
        if (controller.View is { } view) await view.OnMakeEntity(tile, climber, MakeEntityReason.CLIMBER);
        tile.Unlock();
    }
}

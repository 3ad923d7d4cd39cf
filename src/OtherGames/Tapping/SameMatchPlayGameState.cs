namespace Dovudaz;

/// <summary>The play state of the tap game: what falls never matches by itself.</summary>
public class SameMatchPlayGameState(GameStateIndex index = GameStateIndex.PLAY, bool canHandleInput = true)
    : PlayGameState(index, canHandleInput, hasSideDrops: false)
{
    public override void ExecuteInteractionInfos(IPlayGameController controller, IEnumerable<IInteraction> interactions)
    {
        base.ExecuteInteractionInfos(controller, interactions);
        ColorGroups.Refresh(controller);
    }

    protected override bool FindDroppableTiles(IPlayGameController controller)
    {
        var hasDropped = base.FindDroppableTiles(controller);
        PreCreate(controller);
        return hasDropped;
    }

    protected override void FindMatch(IPlayGameController controller)
    {
        foreach (var tile in controller.PlayingTiles) tile.Checked = false;
    }

    // One piece each in turn, so that no column takes all that the spawn settings allow.
    private static void PreCreate(IPlayGameController controller)
    {
        var creators = controller.PlayingTiles.FindAll(tile => tile.GetEntity<PreCreationCreator>() is { IsPreCreatable: true });
        while (creators.Count > 0)
        {
            foreach (var tile in creators.Shuffle(controller.Random))
                tile.GetEntity<PreCreationCreator>()!.PreCreateEntity(controller, tile, canSpawnByGlobalSetting: true);
            creators.RemoveAll(tile => tile.GetEntity<PreCreationCreator>() is not { IsPreCreatable: true });
        }
    }
}

namespace Dovudaz;

/// <summary>Counters for one board. The tiles update them, so that the checks in every frame don't have to visit all tiles.</summary>
internal sealed class BoardTally
{
    /// <summary>Number of locks on all tiles, such as those set by <see cref="Tile.Lock"/>. The board isn't settled until it is 0.</summary>
    public int Locks;

    /// <summary>Number of tiles that have changed and wait for the match search.</summary>
    public int Checked;

    /// <summary>Increases with every change that may make pieces fall or match.</summary>
    public int Changes;

    /// <summary>Rules of all entities that have ever been on this board. If a rule is missing here, no tile needs to be searched for it.</summary>
    public EntityRules SeenRules;

    public bool MayContain(EntityRules rule) => (SeenRules & rule) != 0;
}

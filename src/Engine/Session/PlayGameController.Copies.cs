namespace Dovudaz;

// Clones of the session, for hints, shuffles and the solver.
public partial class PlayGameController
{
    public PlayGameController Clone()
    {
        var copy = (PlayGameController)MemberwiseClone();
        copy._view = null;
        copy.SolverListener = null;
        copy._narrowness = _narrowness?.CloneFor(copy);
        copy.Clock = new();
        copy._cancellation = new();
        copy._hits = [];
        copy.SubjectManager = new();
        copy.Random = Random.DeepClone();
        copy.CloneTilesFrom(this);
        copy.Missions = Missions.ConvertAll(mission => mission?.CloneFor(copy));
        copy.GlobalSettings = GlobalSettings.ConvertAll(setting => setting.Clone());
        copy.CopySectionsFrom(this);
        copy._states = Array.ConvertAll(_states, state => state.CloneFor(copy));
        copy._stack = _stack.ConvertAll(state => copy._states[Array.IndexOf(_states, state)]);
        return copy;
    }

    public void CloneTilesFrom(IPlayGameController from)
    {
        CopyBoard(from);
        _section = null;
        _sharedData = null;
    }

    /// <summary>Copies the colors of all entities, matched by tile and layer, from a clone of this board.</summary>
    public void CopyColorFrom(IPlayGameController from)
    {
        for (var i = 0; i < Tiles.Count; i++)
        {
            foreach (var entity in from.Tiles[i].Entities)
            {
                if (entity is IColor source) ((IColor)Tiles[i].GetEntity(entity.Layer)!).Color = source.Color;
            }
        }
    }
}

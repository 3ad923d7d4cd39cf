namespace VelModule.Core;

/// <summary>Something that may lie between the player and the page: a popup, a lock, a lesson.</summary>
public interface IBarrier
{
    /// <summary>The player can't touch what lies below.</summary>
    bool IsClosed { get; }
}

/// <summary>Who may bar the page. It only asks whether anybody does, and knows nobody by name.</summary>
public sealed class Barriers
{
    private readonly List<IBarrier> _all = [];

    public static Barriers Current => GameLoop.Current.The<Barriers>();

    public bool AnyClosed
    {
        get
        {
            foreach (var barrier in _all)
                if (barrier.IsClosed) return true;
            return false;
        }
    }

    public void Add(IBarrier barrier) => _all.Add(barrier);

    public void Remove(IBarrier barrier) => _all.Remove(barrier);
}

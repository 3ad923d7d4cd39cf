namespace VelModule.Core;

/// <summary>Something that can block the page, such as a popup, a lock or a tutorial.</summary>
public interface IBarrier
{
    /// <summary>The barrier blocks touches on everything behind it.</summary>
    bool IsClosed { get; }
}

public sealed class Barriers
{
    private readonly List<IBarrier> _all = [];

    public static Barriers Current => GameLoop.Current.GetSingleton<Barriers>();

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

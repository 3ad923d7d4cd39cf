namespace Dovudaz;

public enum PoolState
{
    PREPARED = 0,
    USED = 1,
}

/// <summary>Something that is used again instead of being made anew.</summary>
public interface IPoolable
{
    PoolState State { get; set; }

    /// <summary>Gives it back. Whoever gets one does so once.</summary>
    void Abandon();
}

/// <summary>Keeps what was given back; the last of it is handed out first. Each thread has its own.</summary>
public abstract class Pool<T> where T : class, IPoolable
{
    private readonly Stack<T> _reserved = [];

    public void Reserve(int capacity)
    {
        for (var i = 0; i < capacity; i++) Abandon(Create());
    }

    public T Get()
    {
        if (!_reserved.TryPop(out var element)) element = Create();
        element.State = PoolState.USED;
        return element;
    }

    public void Abandon(T element)
    {
        element.State = PoolState.PREPARED;
        _reserved.Push(element);
    }

    protected abstract T Create();
}

namespace Dovudaz;

public enum PoolState
{
    PREPARED = 0,
    USED = 1,
}

public interface IPoolable
{
    PoolState State { get; set; }

    /// <summary>Returns the object to its pool. Call it exactly once per use.</summary>
    void Abandon();
}

/// <summary>Keeps returned objects for reuse. Not thread-safe: each thread has its own pool.</summary>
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

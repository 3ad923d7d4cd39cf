using System.Collections.Concurrent;

namespace Custom;

/// <summary>Can be used again and again.</summary>
public interface IPoolable
{
    void OnPrepared();

    void OnAbandoned();
}

public interface IPool
{
    /// <summary>Takes back what is its own; all else changes nothing.</summary>
    void Abandon(object used);
}

/// <summary>Objects that are used again. Any thread may take one and give it back.</summary>
public class Pool<T> : IPool where T : class, IPoolable, new()
{
    private readonly ConcurrentBag<T> _reserved = [];

    /// <param name="capacity">Made at once.</param>
    public Pool(int capacity = 0) => Reserve(capacity);

    /// <summary>From now on so many are at hand.</summary>
    public void Reserve(int capacity)
    {
        while (_reserved.Count < capacity) _reserved.Add(Create());
    }

    public T Get()
    {
        if (!_reserved.TryTake(out var element)) return Create();
        element.OnPrepared();
        return element;
    }

    public void Abandon(T used)
    {
        used.OnAbandoned();
        _reserved.Add(used);
    }

    public void Abandon(object used)
    {
        if (used is T own) Abandon(own);
    }

    public void Clear() => _reserved.Clear();

    protected virtual T Create()
    {
        var element = new T();
        element.OnPrepared();
        return element;
    }
}

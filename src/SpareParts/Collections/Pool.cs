using System.Collections.Concurrent;

namespace Custom;

public interface IPoolable
{
    /// <summary>Called when the object is created, and again whenever the pool hands out a stored one. Objects created in advance get both calls.</summary>
    void OnPrepared();

    void OnAbandoned();
}

public interface IPool
{
    /// <summary>Takes an object back. Ignores objects of other types.</summary>
    void Abandon(object used);
}

/// <summary>Reuses objects. Thread-safe.</summary>
public class Pool<T> : IPool where T : class, IPoolable, new()
{
    private readonly ConcurrentBag<T> _reserved = [];

    /// <param name="capacity">Number of objects to create in advance.</param>
    public Pool(int capacity = 0) => Reserve(capacity);

    /// <summary>Creates objects until this many are available.</summary>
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
        if (used is T element) Abandon(element);
    }

    public void Clear() => _reserved.Clear();

    protected virtual T Create()
    {
        var element = new T();
        element.OnPrepared();
        return element;
    }
}

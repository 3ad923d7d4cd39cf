namespace VovUzorudid.Core;

/// <summary>List of listeners, called in the order in which they were added. A listener that was added twice is called twice.</summary>
public sealed class BaseInterfaceList<T>
{
    private readonly List<T> _list = [];

    public void Add(T newItem) => _list.Add(newItem);

    public void Remove(T item) => _list.Remove(item);

    public void Traverse(Action<T> action) => _list.ForEach(action);

    public void Traverse<TFirst>(Action<T, TFirst> action, TFirst p1) => _list.ForEach(item => action(item, p1));

    public void Traverse<TFirst, TSecond>(Action<T, TFirst, TSecond> action, TFirst p1, TSecond p2) => _list.ForEach(item => action(item, p1, p2));
}

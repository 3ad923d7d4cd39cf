namespace VelModule.Postwing;

/// <summary>
/// Registry of listeners by listener interface. Publishers call the listeners themselves, in the order of subscription; a new
/// listener takes the place of one that has left. Don't subscribe to the same interface during such a loop.
/// </summary>
public sealed class SubjectManager : ISubjectManager
{
    private readonly Dictionary<Type, HashSet<ISubjectEvent>> _subjects = [];

    public IEnumerable<T> GetSubject<T>() where T : ISubjectEvent =>
        _subjects.TryGetValue(typeof(T), out var subscribers) ? subscribers.Cast<T>() : [];

    public void SubscribeSubjectSpecific<T>(T eventHandler) where T : ISubjectEvent => Add(typeof(T), eventHandler);

    /// <summary>Subscribes to all listener interfaces that the object implements.</summary>
    public void SubscribeSubjects(ISubjectEvent eventHandler)
    {
        foreach (var kind in KindsOf(eventHandler)) Add(kind, eventHandler);
    }

    public void UnsubscribeSubjectSpecific<T>(T eventHandler) where T : ISubjectEvent =>
        Remove(typeof(T), eventHandler);

    public void UnsubscribeSubjects(ISubjectEvent eventHandler)
    {
        foreach (var kind in KindsOf(eventHandler)) Remove(kind, eventHandler);
    }

    private static IEnumerable<Type> KindsOf(ISubjectEvent eventHandler) =>
        eventHandler.GetType().GetInterfaces().Where(kind => kind.IsAssignableTo(typeof(ISubjectEvent)));

    private void Add(Type kind, ISubjectEvent eventHandler)
    {
        if (kind == typeof(ISubjectEvent)) return;
        if (!_subjects.TryGetValue(kind, out var subscribers))
            _subjects[kind] = subscribers = new(ReferenceEqualityComparer.Instance);
        subscribers.Add(eventHandler);
    }

    private void Remove(Type kind, ISubjectEvent eventHandler)
    {
        if (_subjects.TryGetValue(kind, out var subscribers)) subscribers.Remove(eventHandler);
    }
}

namespace VelModule.Postwing;

/// <summary>
/// Knows who listens to which event kind; the publisher itself calls each of them, in the order of their coming.
/// While it does, nobody may subscribe to that kind.
/// </summary>
public sealed class SubjectManager : ISubjectManager
{
    private readonly Dictionary<Type, HashSet<ISubjectEvent>> _subjects = [];

    public IEnumerable<T> GetSubject<T>() where T : ISubjectEvent =>
        _subjects.TryGetValue(typeof(T), out var subscribers) ? subscribers.Cast<T>() : [];

    public void SubscribeSubjectSpecific<T>(T eventHandler) where T : ISubjectEvent => Add(typeof(T), eventHandler);

    /// <summary>Subscribes to every event kind that the subscriber's class implements.</summary>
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

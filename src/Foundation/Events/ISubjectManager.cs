namespace VelModule.Postwing;

public interface ISubjectManager
{
    IEnumerable<T> GetSubject<T>() where T : ISubjectEvent;

    void SubscribeSubjectSpecific<T>(T eventHandler) where T : ISubjectEvent;

    void SubscribeSubjects(ISubjectEvent eventHandler);

    void UnsubscribeSubjectSpecific<T>(T eventHandler) where T : ISubjectEvent;

    void UnsubscribeSubjects(ISubjectEvent eventHandler);
}

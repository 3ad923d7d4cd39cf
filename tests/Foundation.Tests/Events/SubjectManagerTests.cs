using VelModule.Postwing;

namespace Coppermere.Foundation.Tests;

public sealed class SubjectManagerTests
{
    private SubjectManager _subjects;

    private interface IFall : ISubjectEvent;

    private interface IDeepFall : IFall;

    [SetUp]
    public void Create() => _subjects = new();

    [Test]
    public void Listeners_are_registered_once_and_new_ones_fill_gaps()
    {
        Listener a = new(), b = new(), c = new(), d = new();
        foreach (var listener in new[] { a, b, c, a }) _subjects.SubscribeSubjectSpecific<IFall>(listener);
        Assert.That(_subjects.GetSubject<IFall>(), Is.EqualTo(new[] { a, b, c }));

        _subjects.UnsubscribeSubjectSpecific<IFall>(b);
        _subjects.SubscribeSubjectSpecific<IFall>(d);
        Assert.That(_subjects.GetSubject<IFall>(), Is.EqualTo(new[] { a, d, c }));
    }

    [Test]
    public void Listener_is_registered_for_every_interface_it_implements()
    {
        var listener = new Listener();
        _subjects.SubscribeSubjects(listener);

        Assert.That(_subjects.GetSubject<IFall>(), Is.EqualTo(new[] { listener }));
        Assert.That(_subjects.GetSubject<IDeepFall>(), Is.EqualTo(new[] { listener }));
        Assert.That(_subjects.GetSubject<ISubjectEvent>(), Is.Empty);

        _subjects.UnsubscribeSubjects(listener);
        Assert.That(_subjects.GetSubject<IFall>(), Is.Empty);
    }

    // All listeners of this type are equal, so the manager must compare their references.
    private sealed record Listener : IDeepFall, IDisposable
    {
        public void Dispose()
        {
        }
    }
}

using System.Reflection;

namespace Dovudaz.Tests;

/// <summary>A view of which only the behaviour of its animations is told; it keeps the names of all calls.</summary>
public class FakeView : DispatchProxy
{
    private Func<Task> _animate = () => Task.CompletedTask;
    private Action<Tile, Action<Tile>> _report = (tile, complete) => complete(tile);

    public List<string> Calls { get; } = [];

    public static (IPlayGameView View, FakeView Fake) Create(Func<Task>? animate = null, Action<Tile, Action<Tile>>? report = null)
    {
        var view = Create<IPlayGameView, FakeView>();
        var fake = (FakeView)(object)view;
        fake._animate = animate ?? fake._animate;
        fake._report = report ?? fake._report;
        return (view, fake);
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        Calls.Add(targetMethod!.Name);
        if (targetMethod.Name == nameof(IPlayGameView.OnPrepareAbility))
        {
            foreach (var tile in ((List<Tile>)args![2]!).ToArray()) _report(tile, (Action<Tile>)args[3]!);
        }

        return targetMethod.ReturnType == typeof(Task) ? _animate() : null;
    }
}

using System.Reflection;

namespace Custom.Tests.Board;

/// <summary>
/// Wraps a real view and makes it fail: it throws before or after its work, forgets tiles or reports them twice, and
/// sometimes an animation never ends.
/// </summary>
public class UnreliableView : DispatchProxy
{
    private static readonly string[] Reliable =
    [
        nameof(IPlayGameView.BeforeGameUpdate), nameof(IPlayGameView.AfterGameUpdate), nameof(IGameView.OnCreateTile),
    ];

    private IPlayGameView? _view; // set after the creation, because the constructor of a proxy has no parameters
    private Random _random = Random.Shared;

    public static IPlayGameView Create(IPlayGameView view, int seed)
    {
        var proxy = Create<IPlayGameView, UnreliableView>();
        ((UnreliableView)(object)proxy)._view = view;
        ((UnreliableView)(object)proxy)._random = new(seed);
        return proxy;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        if (Reliable.Contains(targetMethod!.Name)) return targetMethod.Invoke(_view, args);

        var fate = _random.Next(300);
        if (fate < 8) throw new InvalidOperationException("The view fails before it has done anything.");
        for (var i = 0; i < args?.Length; i++)
            if (args[i] is Action<Tile> report) args[i] = Distort(report);
        var result = targetMethod.Invoke(_view, args);
        if (fate < 16) throw new InvalidOperationException("The view fails when it has begun.");
        return fate == 16 && result is Task ? new TaskCompletionSource().Task : result;
    }

    private Action<Tile> Distort(Action<Tile> report) => tile =>
    {
        var fate = _random.Next(20);
        if (fate > 0) report(tile);
        if (fate == 1) report(tile);
    };
}

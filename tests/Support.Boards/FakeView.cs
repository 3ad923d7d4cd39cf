using System.Reflection;

namespace Coppermere.Support;

/// <summary>A view whose animations the test defines. Records the names of all calls.</summary>
public class FakeView : DispatchProxy
{
    private Func<Task> _animate = () => Task.CompletedTask;
    private Action _onFrame = () => { };
    private Action<Tile, Action<Tile>> _report = (tile, complete) => complete(tile);

    private readonly Dictionary<string, Func<Task>> _animations = [];

    public List<string> Calls { get; } = [];

    /// <param name="animate">Called for each animation of the view. By default, animations end immediately.</param>
    /// <param name="report">Called for each tile that an ability affects, with the action that hits the tile. By default, the tile is hit immediately.</param>
    public static (IPlayGameView View, FakeView Fake) Create(Func<Task>? animate = null, Action<Tile, Action<Tile>>? report = null)
    {
        var view = Create<IPlayGameView, FakeView>();
        var fake = (FakeView)(object)view;
        fake._animate = animate ?? fake._animate;
        fake._report = report ?? fake._report;
        return (view, fake);
    }

    /// <summary>Creates a view whose animations take some frames. Half of the tiles that an ability affects are hit only when its animation ends.</summary>
    public static IPlayGameView CreateSlow(int seed)
    {
        Random random = new(seed);
        List<(long Frame, TaskCompletionSource End)> shown = [];
        var frame = 0L;
        var (view, fake) = Create(Show, (tile, complete) =>
        {
            if (random.Next(2) == 0) complete(tile);
        });
        fake._onFrame = () =>
        {
            frame++;
            var ended = shown.FindAll(item => item.Frame <= frame);
            shown.RemoveAll(item => item.Frame <= frame);
            foreach (var (_, end) in ended) end.SetResult();
        };
        return view;

        Task Show()
        {
            TaskCompletionSource end = new();
            shown.Add((frame + random.Next(1, 10), end));
            return end.Task;
        }
    }

    /// <summary>Sets the animation of one operation.</summary>
    public void SetAnimation(string operation, Func<Task> animate) => _animations[operation] = animate;

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        Calls.Add(targetMethod!.Name);
        if (targetMethod.Name == nameof(IPlayGameView.BeforeGameUpdate)) _onFrame();
        if (targetMethod.Name == nameof(IPlayGameView.OnPrepareAbility))
        {
            foreach (var tile in ((List<Tile>)args![2]!).ToArray()) _report(tile, (Action<Tile>)args[3]!);
        }

        return targetMethod.ReturnType == typeof(Task) ? _animations.GetValueOrDefault(targetMethod.Name, _animate)() : null;
    }
}

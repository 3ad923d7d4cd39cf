using System.Collections.Concurrent;
using System.Reflection;

namespace Coppermere.Stage;

/// <summary>Calls the hooks of a frame on all living traits, in the order in which they came to life.</summary>
internal sealed class TraitHooks
{
    private static readonly ConcurrentDictionary<Type, Wanted> WantedHooks = new();

    private readonly List<Trait> _unstarted = [];
    private readonly List<Trait> _starting = [];
    private readonly HookList _updating = new(trait => trait.Update());
    private readonly HookList _animating = new(trait => trait.Animate());
    private readonly HookList _lateUpdating = new(trait => trait.LateUpdate());

    [Flags]
    private enum Wanted { None = 0, Start = 1, Update = 2, Animate = 4, LateUpdate = 8 }

    public void Add(Trait trait)
    {
        var wanted = WantedHooks.GetOrAdd(trait.GetType(), FindWanted);
        if ((wanted & Wanted.Start) != 0 && !trait.IsStarted) _unstarted.Add(trait);
        if ((wanted & Wanted.Update) != 0) _updating.Add(trait);
        if ((wanted & Wanted.Animate) != 0) _animating.Add(trait);
        if ((wanted & Wanted.LateUpdate) != 0) _lateUpdating.Add(trait);
    }

    public void StartAndUpdate()
    {
        while (_unstarted.Count > 0) StartAll(); // starting one may wake others
        _updating.Call();
    }

    public void Animate() => _animating.Call();

    public void LateUpdate() => _lateUpdating.Call();

    private void StartAll()
    {
        _starting.AddRange(_unstarted);
        _unstarted.Clear();
        foreach (var trait in _starting)
        {
            if (trait.IsStarted || !trait.IsLive) continue;
            trait.IsStarted = true;
            Guarded.Call(trait, static trait => trait.Start());
        }
        _starting.Clear();
    }

    // Most traits override few hooks: only those are called each frame.
    private static Wanted FindWanted(Type type) =>
        (Overrides(type, "OnStarted") ? Wanted.Start : 0)
        | (Overrides(type, "OnUpdate") ? Wanted.Update : 0)
        | (Overrides(type, "OnAnimate") ? Wanted.Animate : 0)
        | (Overrides(type, "OnLateUpdate") ? Wanted.LateUpdate : 0);

    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, [])?.DeclaringType != typeof(Trait);

    /// <summary>Traits may join and leave while the list is being called; who joins is called from the next frame on.</summary>
    private sealed class HookList(Action<Trait> hook)
    {
        private readonly List<Trait> _traits = [];

        public void Add(Trait trait)
        {
            if (!_traits.Contains(trait)) _traits.Add(trait);
        }

        public void Call()
        {
            var count = _traits.Count;
            for (var i = 0; i < count; i++)
                if (_traits[i].IsLive) Guarded.Call(_traits[i], hook);
            _traits.RemoveAll(static trait => !trait.IsLive); // only now: who was put aside may be back
        }
    }
}

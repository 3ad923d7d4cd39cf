using System.Collections.Concurrent;
using System.Reflection;

namespace Coppermere.Stage;

/// <summary>Calls the per-frame hooks of all live traits, in the order in which they became live.</summary>
internal sealed class TraitHooks
{
    private static readonly ConcurrentDictionary<Type, Hooks> HooksByType = new();

    private readonly List<Trait> _unstarted = [];
    private readonly List<Trait> _starting = [];
    private readonly HookList _updating = new(trait => trait.Update());
    private readonly HookList _animating = new(trait => trait.Animate());
    private readonly HookList _lateUpdating = new(trait => trait.LateUpdate());

    [Flags]
    private enum Hooks { None = 0, Start = 1, Update = 2, Animate = 4, LateUpdate = 8 }

    public void Add(Trait trait)
    {
        var hooks = HooksByType.GetOrAdd(trait.GetType(), FindOverridden);
        if ((hooks & Hooks.Start) != 0 && !trait.IsStarted) _unstarted.Add(trait);
        if ((hooks & Hooks.Update) != 0) _updating.Add(trait);
        if ((hooks & Hooks.Animate) != 0) _animating.Add(trait);
        if ((hooks & Hooks.LateUpdate) != 0) _lateUpdating.Add(trait);
    }

    public void StartAndUpdate()
    {
        while (_unstarted.Count > 0) StartAll(); // repeated, because starting a trait may enable others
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

    // Most traits override few hooks, and only those are called each frame.
    private static Hooks FindOverridden(Type type) =>
        (Overrides(type, "OnStarted") ? Hooks.Start : 0)
        | (Overrides(type, "OnUpdate") ? Hooks.Update : 0)
        | (Overrides(type, "OnAnimate") ? Hooks.Animate : 0)
        | (Overrides(type, "OnLateUpdate") ? Hooks.LateUpdate : 0);

    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, [])?.DeclaringType != typeof(Trait);

    /// <summary>All traits with the same hook. They may be added and removed during its call; new ones are called from the next frame on.</summary>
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
            _traits.RemoveAll(static trait => !trait.IsLive); // only after the loop, because traits disabled in it may have been enabled again
        }
    }
}

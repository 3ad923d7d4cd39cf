using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>A trait of which there is one. It outlives the scene that brings it.</summary>
public abstract class SingletonComponent<T> : Trait where T : SingletonComponent<T>, new()
{
    /// <summary>The one on the stage; where a scene brings none, one is made.</summary>
    public static T Instance
    {
        get
        {
            var only = World.Current.The<Only>();
            if (!only.Trait.IsHere()) only.Trait = Find() ?? Make();
            return only.Trait;
        }
    }

    public bool IsValid() => Instance == this;

    /// <summary>Asking for it is all that it takes to have one.</summary>
    public void Idle() { }

    protected sealed override void OnCreated()
    {
        var only = World.The<Only>();
        if (only.Trait.IsHere() && only.Trait != this)
        {
            Debugger.Error($"{this} is removed: {only.Trait} is there already.");
            Remove();
            return;
        }
        only.Trait = (T)this;
        if (Thing.Scene != World.Scenes.Lasting) World.FrameQueue.Post(OutliveScene);
        Init();
    }

    /// <summary>Once, when this has become the instance.</summary>
    protected virtual void Init() { }

    private static T? Find()
    {
        foreach (var scene in World.Current.Scenes.Open)
            if (scene.Root.FindBelow<T>() is { } found) return found;
        return null;
    }

    private static T Make()
    {
        if (Debugger.EnableLocalLog) Debugger.Verbose($"No instance of {typeof(T).Name}, a temporary one is created.");
        var made = new T();
        World.Current.Scenes.Lasting.Root.Add(new Thing(typeof(T).Name, made));
        return made;
    }

    private void OutliveScene()
    {
        if (this.IsHere()) Thing.MoveTo(World.Scenes.Lasting.Root, keepPlace: true);
    }

    private sealed class Only
    {
        public T? Trait { get; set; }
    }
}

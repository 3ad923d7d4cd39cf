using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>A trait with a single instance, which outlives the scene that contains it.</summary>
public abstract class SingletonComponent<T> : Trait where T : SingletonComponent<T>, new()
{
    /// <summary>Returns the instance. Creates one if no open scene contains it.</summary>
    public static T Instance
    {
        get
        {
            var holder = World.Current.GetSingleton<Holder>();
            if (!holder.Trait.Exists()) holder.Trait = Find() ?? Make();
            return holder.Trait;
        }
    }

    public bool IsValid() => Instance == this;

    /// <summary>Does nothing. Calling it on <see cref="Instance"/> creates the instance.</summary>
    public void Idle() { }

    protected sealed override void OnCreated()
    {
        var holder = World.GetSingleton<Holder>();
        if (holder.Trait.Exists() && holder.Trait != this)
        {
            Debugger.Error($"{this} is removed, because {holder.Trait} exists already.");
            Remove();
            return;
        }
        holder.Trait = (T)this;
        if (Thing.Scene != World.Scenes.Persistent) World.FrameQueue.Post(MoveToPersistentScene);
        Init();
    }

    /// <summary>Called once, when this trait has become the instance.</summary>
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
        World.Current.Scenes.Persistent.Root.Add(new Thing(typeof(T).Name, made));
        return made;
    }

    private void MoveToPersistentScene()
    {
        if (this.Exists()) Thing.MoveTo(World.Scenes.Persistent.Root, keepPlace: true);
    }

    private sealed class Holder
    {
        public T? Trait { get; set; }
    }
}

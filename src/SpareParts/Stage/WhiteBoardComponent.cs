using Coppermere.Stage;

namespace VelModule.Utility;

/// <summary>Stores its thing in the <see cref="WhiteBoard"/>, under the name of its class, as long as the thing exists.</summary>
public abstract class WhiteBoardComponent<T> : Trait where T : WhiteBoardComponent<T>
{
    public static T? Instance => Singleton<WhiteBoard>.Instance.Read<T>(Name);

    private static string Name => typeof(T).Name;

    protected override void OnCreated() => Singleton<WhiteBoard>.Instance.Write(Name, Thing);

    protected override void OnDestroyed() => Singleton<WhiteBoard>.Instance.Erase(Name, Thing);
}

namespace Coppermere.Loop;

/// <summary>One T for the whole game, made when first asked for.</summary>
public static class Singleton<T> where T : class, new()
{
    public static T Instance => GameLoop.Current.The<T>();
}

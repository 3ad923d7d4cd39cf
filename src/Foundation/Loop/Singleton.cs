namespace Coppermere.Loop;

/// <summary>The game's only instance of T, which is created on first use.</summary>
public static class Singleton<T> where T : class, new()
{
    public static T Instance => GameLoop.Current.GetSingleton<T>();
}

namespace VovUzorudid.Core;

/// <summary>A service that is started with the game. What takes time it starts and doesn't wait for.</summary>
public interface IModuleContext
{
    void Initialize();
}

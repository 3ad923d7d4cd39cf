namespace VovUzorudid.Core;

/// <summary>Service that starts with the game. Longer work must run in the background.</summary>
public interface IModuleContext
{
    void Initialize();
}

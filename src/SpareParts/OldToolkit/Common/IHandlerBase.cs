namespace Coppermere.OldToolkit;

/// <summary>Implemented by a trait of every screen of the old toolkit: scenes, popups and overlays.</summary>
public interface IHandlerBase
{
    /// <summary>Called just before the screen appears, to refresh what it shows.</summary>
    void DoDataExchange();
}

namespace Coppermere.OldToolkit;

/// <summary>Stands on every screen of the old toolkit: scenes, popups and overlays.</summary>
public interface IHandlerBase
{
    /// <summary>Called just before the screen enters, to show what is new.</summary>
    void DoDataExchange();
}

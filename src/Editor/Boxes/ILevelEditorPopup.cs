namespace Dovudaz.View;

/// <summary>Lies between the designer and the board.</summary>
public interface ILevelEditorPopup
{
    /// <summary>It goes at once.</summary>
    void ClosePopup();
}

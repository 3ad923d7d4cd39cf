namespace Dovudaz.View;

/// <summary>Lies between the designer and the board.</summary>
public interface ILevelEditorPopup
{
    /// <summary>At once.</summary>
    void ClosePopup();
}

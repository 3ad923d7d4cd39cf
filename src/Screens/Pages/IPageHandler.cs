using VelModule.Core;

namespace VelModule.Lynxwood;

/// <summary>A page, for code that doesn't depend on <see cref="PageHandler"/>.</summary>
public interface IPageHandler : IHandler, IEscapeListener
{
    void Show();

    void Hide();

    string GetName();
}

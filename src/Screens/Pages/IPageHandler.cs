using VelModule.Core;

namespace VelModule.Lynxwood;

/// <summary>A page, for whoever need not know ours.</summary>
public interface IPageHandler : IHandler, IEscapeListener
{
    void Show();

    void Hide();

    string GetName();
}

using Custom;

namespace Utility;

/// <summary>Button whose labels keep their colors while it is disabled, so that they stay readable.</summary>
public sealed class CustomButtonNoTransition(Action clicked) : CustomButton(clicked)
{
    protected override bool TurnsGray(Drawable part) => part is not Label;
}

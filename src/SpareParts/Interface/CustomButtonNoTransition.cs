using Custom;

namespace Utility;

/// <summary>Its letters keep their colours while it can't be used: for what has to be read all the same.</summary>
public sealed class CustomButtonNoTransition(Action clicked) : CustomButton(clicked)
{
    protected override bool TurnsGrey(Drawable part) => part is not Label;
}

namespace Mirelglow;

/// <summary>
/// One action behind a button for each network and a plain one. Only the one that fits the partner shows; any may be missing.
/// </summary>
public abstract class NetworkButtons : Component
{
    protected abstract Button? Plain { get; }
    protected abstract (Button? Facebook, Button? Ok, Button? Google, Button? Vk, Button? Kakao) Networks { get; }

    /// <summary>Answers the button that shows.</summary>
    protected Button? Bind(Action action, bool isPossible)
    {
        var (facebook, ok, google, vk, kakao) = Networks;
        foreach (var button in (Button?[])[facebook, ok, google, vk, kakao, Plain])
        {
            button?.OnClick.Set(action);
            button?.Owner.Active = isPossible && button == Plain;
        }
        return !isPossible ? null : Enable(Auth.GetCurrentPartnerKind() switch
        {
            PartnerKind.Ok or PartnerKind.OkAndroid => ok,
            PartnerKind.Vk => vk,
            PartnerKind.GooglePlus => google,
            PartnerKind.Kakao or PartnerKind.KakaoUnauthorized => kakao,
            _ => facebook,
        });
    }

    /// <summary>Shows it in place of the plain one, and answers the button that shows.</summary>
    protected Button? Enable(Button? button)
    {
        if (button == null) return Plain;
        Plain?.Owner.Active = false;
        button.Owner.Active = true;
        return button;
    }
}

using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>How a speaker's picture, name and line come in, and make way for the next replica: in dialogues and in guided steps.</summary>
public sealed class ReplicaMotion : Component
{
    const float SlideInSeconds = 0.2f;

    /// <summary>Where name, line and picture go between two replicas.</summary>
    public Vector3 posTargetTitle, posTargetText, posTargetImage;

    /// <summary>Panel and picture change sides with the speaker, and the picture does not slide.</summary>
    public bool flipImage;

    /// <summary>Seconds for leaving, and as many for coming back.</summary>
    public float duration = 0.2f;

    /// <summary>Fades while it is away.</summary>
    public Region? words;

    SceneObject? panel, image, title, text;
    Vector3 posImage, posTitle, posText, origPanelPos, origImagePos, origImageScale;
    CharacterKind lastChar;

    /// <summary>No switch is under way.</summary>
    public bool canSwitchReplica { get; private set; } = true;

    /// <summary>Mirel's side, for which the template is made.</summary>
    public bool imgeOnLeft { get; private set; }

    /// <summary>In flip mode, panel and picture stand so much further from the middle.</summary>
    public float Spread
    {
        get;
        set
        {
            field = value;
            if (lastChar != CharacterKind.None) TakeSide();
        }
    }

    /// <summary>The parts rest where they stand now.</summary>
    public void Take(SceneObject? uiPanel, Widget? uiImage, Widget? uiTitle, Widget? uiDescription)
    {
        panel = uiPanel;
        image = uiImage?.Owner;
        title = uiTitle?.Owner;
        text = uiDescription?.Owner;
        posImage = image?.LocalPosition ?? default;
        posTitle = title?.LocalPosition ?? default;
        posText = text?.LocalPosition ?? default;
    }

    /// <summary>For the first replica, whose contents are set already.</summary>
    public void Begin(CharacterKind speaker, bool animate)
    {
        StopAllRoutines();
        canSwitchReplica = true;
        Leave(0, changesSides: true);
        if (flipImage) SetPanelLocation(speaker);
        if (animate && posTargetImage != posImage) StartRoutine(SlideInRoutine());
    }

    /// <param name="change">Sets the contents, while they are away.</param>
    public void Switch(CharacterKind speaker, Action change)
    {
        StopAllRoutines();
        StartRoutine(SwitchFields(speaker, change));
    }

    IEnumerator SlideInRoutine()
    {
        for (var timer = new Timer(SlideInSeconds); !timer.IsEnded;)
        {
            float fraction = timer.GetCompletePercent();
            Put(Slerp(posTargetImage, posImage, fraction), Slerp(posTargetTitle, posTitle, fraction),
                Slerp(posTargetText, posText, fraction));
            yield return null;
        }
        Put(posImage, posTitle, posText);
    }

    IEnumerator SwitchFields(CharacterKind speaker, Action change)
    {
        canSwitchReplica = false;
        bool changesSides = speaker != lastChar;
        for (var timer = new Timer(duration); !timer.IsEnded;)
        {
            Leave(timer.GetCompletePercent(), changesSides);
            yield return null;
        }
        if (flipImage) SetPanelLocation(speaker);
        change();
        for (var timer = new Timer(duration); !timer.IsEnded;)
        {
            Leave(1 - timer.GetCompletePercent(), changesSides);
            yield return null;
        }
        Leave(0, changesSides);
        canSwitchReplica = true;
    }

    /// <param name="away">0 at rest, 1 gone.</param>
    void Leave(float away, bool changesSides)
    {
        Put(Calc.Lerp(posImage, posTargetImage, away), Calc.Lerp(posTitle, posTargetTitle, away), Calc.Lerp(posText, posTargetText, away));
        words?.Alpha = 1 - away;
        if (!flipImage || !changesSides) return;
        // Its layers show through each other while it is faint, so that is soon over.
        image?.Get<Region>()?.Alpha = 1 - away * away * away;
        panel?.Get<Region>()?.Alpha = 1 - away;
    }

    void Put(Vector3 imageAt, Vector3 titleAt, Vector3 textAt)
    {
        if (!flipImage) image?.LocalPosition = imageAt;
        title?.LocalPosition = titleAt;
        text?.LocalPosition = textAt;
    }

    /// <summary>Mirel begins on the left and anybody else on the right; then each new speaker takes the other side.</summary>
    public void SetPanelLocation(CharacterKind charId)
    {
        if (lastChar == CharacterKind.None)
        {
            origPanelPos = panel?.LocalPosition ?? default;
            origImagePos = posImage;
            origImageScale = image?.LocalScale ?? Vector3.One;
            imgeOnLeft = charId == CharacterKind.Mirel;
        }
        else if (charId != lastChar) imgeOnLeft = !imgeOnLeft;
        lastChar = charId;
        TakeSide();
    }

    void TakeSide()
    {
        panel?.LocalPosition = origPanelPos with { X = imgeOnLeft ? origPanelPos.X - Spread : Spread - origPanelPos.X };
        image?.LocalPosition = origImagePos with { X = imgeOnLeft ? origImagePos.X - Spread : Math.Abs(origImagePos.X) + Spread };
        image?.LocalScale = imgeOnLeft ? origImageScale : origImageScale with { X = -origImageScale.X };
    }

    // On an arc round the origin.
    static Vector3 Slerp(Vector3 from, Vector3 to, float fraction)
    {
        if (from == Vector3.Zero || to == Vector3.Zero) return Calc.Lerp(from, to, fraction);
        float start = MathF.Atan2(from.Y, from.X), turn = MathF.IEEERemainder(MathF.Atan2(to.Y, to.X) - start, MathF.Tau);
        var (sin, cos) = MathF.SinCos(start + turn * fraction);
        return new Vector3(cos, sin, 0) * Calc.Lerp(from.Length(), to.Length(), fraction);
    }
}

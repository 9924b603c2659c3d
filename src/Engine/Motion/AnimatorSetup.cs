namespace Glow;

public enum ParameterKind { Bool, Whole, Trigger }

[Data]
public sealed class AnimatorParameter
{
    public string Name = "";
    public ParameterKind Kind;

    /// <summary>The value at first; a bool or trigger is set at 1.</summary>
    public float Value;
}

[Data]
public sealed class AnimatorState
{
    public string Name = "";

    /// <summary>Null is a state in which nothing moves.</summary>
    public AnimationClip? Clip;
    public float Speed = 1;
}

public enum Comparison { Is, IsNot, Above, Below }

/// <summary>A way from one state to another: when a parameter stands right, when the clip has ended, or both.</summary>
[Data]
public sealed class AnimatorTransition
{
    /// <summary>Empty for any state.</summary>
    public string From = "";
    public string To = "";

    /// <summary>Empty when only the clip's end counts.</summary>
    public string Parameter = "";
    public Comparison Comparison;
    public float Value = 1;
    public bool AtEnd;
}

/// <summary>What all animators of one kind share. The first state is the one to begin with.</summary>
public sealed class AnimatorSetup : AssetObject
{
    public List<AnimatorParameter> Parameters = [];
    public List<AnimatorState> States = [];
    public List<AnimatorTransition> Transitions = [];
}

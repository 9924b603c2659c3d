namespace Mirelglow;

/// <summary>Every mark that a reference can have, for trying the content check on.</summary>
public sealed class IntegrityTest : Component
{
    public IntegrityTest? _default;
    [Required] public IntegrityTest? requiredOk, requiredItIsOkToFail;
    [RequireAnyOf(groups = ["1"])] public IntegrityTest? group1A, group1B;
    [RequireAnyOf(groups = ["2"])] public IntegrityTest? group2;
    [RequireAnyOf(groups = ["3"])] public IntegrityTest? group3A, group3B;
    [RequireAnyOf(groups = ["4"])] public IntegrityTest? group4CanFail;
}

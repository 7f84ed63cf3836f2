namespace Saucepan.Engine.Animation;

/// <summary>One pose for each joint an animator has met so far; it grows with them.</summary>
internal sealed class BodyPose
{
    private JointPose[] joints = new JointPose[8];

    public ref JointPose this[int index]
    {
        get
        {
            if (index >= joints.Length)
                Array.Resize(ref joints, Math.Max(index + 1, joints.Length * 2));
            return ref joints[index];
        }
    }

    public void Clear() => Array.Clear(joints);
}

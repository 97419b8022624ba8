/*
 * Samples the keyframe curves of a clip at a given time and writes the results to the local
 * position, scale or rotation of scene objects. The constructor resolves each curve's path once
 * and pairs the curve with its target's place; Show and Add walk these pairs. Show pulls a place
 * towards the sampled value, while Add puts an offset on top of what the place holds at that
 * moment, so the base pose must be set first in a frame.
 */
using System.Numerics;

namespace Kelto.Engine;

/// <summary>A recorded movement tied to the objects below one root. Objects that are missing there are left out.</summary>
public sealed class MotionPose
{
    private readonly List<Line> lines = [];

    public MotionPose(MotionClip motion, SceneObject root)
    {
        Motion = motion;
        Root = root;
        // ValueAt reads the first key without a check, so curves without keys must not get in.
        foreach (MotionCurve curve in motion.Curves.Where(curve => curve.Times.Length > 0))
        {
            if ((curve.Path.Length == 0 ? root : root.Find(curve.Path)) is { } target)
            {
                lines.Add(new Line(curve, target.Place));
            }
        }
    }

    public MotionClip Motion { get; }

    public SceneObject Root { get; }

    /// <summary>Brings the objects to a moment; a weight below 1 only draws them towards it.</summary>
    public void Show(float time, float weight = 1)
    {
        foreach (Line line in lines)
        {
            line.Show(time, weight);
        }
    }

    /// <summary>Adds what a moment differs from the pose in which this was made, as strongly as the weight says.</summary>
    public void Add(float time, float weight)
    {
        foreach (Line line in lines)
        {
            line.Add(time, weight);
        }
    }

    private sealed class Line(MotionCurve curve, Place place)
    {
        /// <summary>
        /// Zero point for Add: with a rest X of 2, a sampled X of 5 and weight 0.5, Add moves the
        /// place by 1.5.
        /// </summary>
        private readonly PlaceValues rest = place.LocalValues;
        private int at;

        public void Show(float time, float weight)
        {
            if (place.Object.IsGone)
            {
                return;
            }

            Vector4 value = ValueAt(time);
            switch (curve.Part)
            {
                case MotionPart.Position:
                    place.LocalPosition = Vector3.Lerp(place.LocalPosition, Three(value), weight);
                    break;
                case MotionPart.Scale:
                    place.LocalScale = Vector3.Lerp(place.LocalScale, Three(value), weight);
                    break;
                default:
                    var turn = Quaternion.Normalize(new Quaternion(value.X, value.Y, value.Z, value.W));
                    // Lerp doesn't clamp, so a weight above 1 overshoots position and scale, while
                    // a rotation stops at the sampled turn.
                    place.LocalRotation = weight >= 1 ? turn : Quaternion.Slerp(place.LocalRotation, turn, weight);
                    break;
            }
        }

        public void Add(float time, float weight)
        {
            if (place.Object.IsGone)
            {
                return;
            }

            Vector4 value = ValueAt(time);
            switch (curve.Part)
            {
                case MotionPart.Position:
                    place.LocalPosition += (Three(value) - rest.Position) * weight;
                    break;
                case MotionPart.Scale:
                    place.LocalScale += (Three(value) - rest.Scale) * weight;
                    break;
                default:
                    // The turn that leads from rest to the sample; applied in full to a place
                    // still at rest, it gives exactly the sampled rotation.
                    Quaternion turn = Quaternion.Normalize(new Quaternion(value.X, value.Y, value.Z, value.W)) * Quaternion.Inverse(rest.Rotation);
                    place.LocalRotation = Quaternion.Slerp(Quaternion.Identity, turn, weight) * place.LocalRotation;
                    break;
            }
        }

        private static Vector3 Three(Vector4 value) => new(value.X, value.Y, value.Z);

        /// <summary>Playing moves on by little, so the search begins where the last one ended.</summary>
        private Vector4 ValueAt(float time)
        {
            float[] times = curve.Times;
            // Falls back to the first key when time has gone backwards, as after a loop, because
            // the scan below only moves forward.
            at = at < times.Length && times[at] <= time ? at : 0;
            while (at + 1 < times.Length && times[at + 1] <= time)
            {
                at++;
            }

            // Holds the last value after the end and the first before the start; a curve with one
            // key always ends here.
            if (at + 1 == times.Length || time <= times[0] || curve.IsStepped)
            {
                return curve.Values[at];
            }

            // The next key is later than time here, so the divisor is above zero: keys at 1 and 3
            // with time 1.5 give 0.25.
            float share = (time - times[at]) / (times[at + 1] - times[at]);
            if (curve.Part != MotionPart.Rotation)
            {
                return Vector4.Lerp(curve.Values[at], curve.Values[at + 1], share);
            }

            Quaternion turn = Quaternion.Slerp(Turn(curve.Values[at]), Turn(curve.Values[at + 1]), share);
            return new Vector4(turn.X, turn.Y, turn.Z, turn.W);
        }

        private static Quaternion Turn(Vector4 value) => new(value.X, value.Y, value.Z, value.W);
    }
}

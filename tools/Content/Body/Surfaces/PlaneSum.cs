/*
 * Keeps squared distances to any number of planes in ten sums, so asking for the total costs the
 * same however many went in. Of makes the sum for one plane, Add merges in another, At gives the
 * total at a point and Lowest solves for the point where it is least. A default value is the empty
 * sum.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The sum of squared distances to some planes, as a function of the place.</summary>
public struct PlaneSum
{
    private double xx;
    private double xy;
    private double xz;
    private double xw;
    private double yy;
    private double yz;
    private double yw;
    private double zz;
    private double zw;
    private double ww;

    /// <summary>
    /// The normal must have length 1, or distances are scaled by it. Normal (0, 0, 1) through (0,
    /// 0, 5) gives zz 1, zw -5 and ww 25, so At returns 4 at Z 7.
    /// </summary>
    public static PlaneSum Of(Vector3 normal, Vector3 point)
    {
        (double x, double y, double z) = (normal.X, normal.Y, normal.Z);
        double w = -Vector3.Dot(normal, point);
        return new PlaneSum
        {
            xx = x * x,
            xy = x * y,
            xz = x * z,
            xw = x * w,
            yy = y * y,
            yz = y * z,
            yw = y * w,
            zz = z * z,
            zw = z * w,
            ww = w * w,
        };
    }

    public void Add(in PlaneSum other)
    {
        xx += other.xx;
        xy += other.xy;
        xz += other.xz;
        xw += other.xw;
        yy += other.yy;
        yz += other.yz;
        yw += other.yw;
        zz += other.zz;
        zw += other.zw;
        ww += other.ww;
    }

    public readonly double At(Vector3 point)
    {
        (double x, double y, double z) = (point.X, point.Y, point.Z);
        return (x * ((xx * x) + (2 * ((xy * y) + (xz * z) + xw)))) + (y * ((yy * y) + (2 * ((yz * z) + yw))))
            + (z * ((zz * z) + (2 * zw))) + ww;
    }

    /// <summary>The best place; none where the planes leave it open.</summary>
    public readonly bool Lowest(out Vector3 place)
    {
        double a = (yy * zz) - (yz * yz);
        double b = (xy * zz) - (yz * xz);
        double c = (xy * yz) - (yy * xz);
        double whole = (xx * a) - (xy * b) + (xz * c);
        place = default;
        // The determinant nears zero when all planes run along one common direction, so no single
        // point is lowest; place is then zero and means nothing.
        if (Math.Abs(whole) < 1e-4)
        {
            return false;
        }

        double x = (xw * a) - (xy * ((yw * zz) - (yz * zw))) + (xz * ((yw * yz) - (yy * zw)));
        double y = (xx * ((yw * zz) - (zw * yz))) - (xw * b) + (xz * ((xy * zw) - (yw * xz)));
        double z = (xx * ((yy * zw) - (yz * yw))) - (xy * ((xy * zw) - (yw * xz))) + (xw * c);
        place = new Vector3((float)(-x / whole), (float)(-y / whole), (float)(-z / whole));
        return true;
    }
}

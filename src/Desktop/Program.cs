Console.WriteLine("Kestovar Words!");
